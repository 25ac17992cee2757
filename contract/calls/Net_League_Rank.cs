using Gildbrook.Contract.League;

namespace Gildbrook.Contract.Calls;

public sealed class Net_League_Rank() : NetEvent(false, Enum_NetMessageType.league_rank, "/ev_league/rank");

public sealed class Net_LeagueRank : Net_ResultBase
{
    public LeagueRankData data = new();
}
