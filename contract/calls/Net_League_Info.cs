using Gildbrook.Contract.League;

namespace Gildbrook.Contract.Calls;

public sealed class Net_League_Info() : NetEvent(false, Enum_NetMessageType.league_info, "/ev_league/info");

public sealed class Net_LeagueInfo : Net_ResultBase
{
    public LeagueInfoData data = new();
}
