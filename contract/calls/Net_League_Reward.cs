using Gildbrook.Contract.League;

namespace Gildbrook.Contract.Calls;

public sealed class Net_League_Reward() : NetEvent(false, Enum_NetMessageType.league_reward, "/ev_league/reward");

public sealed class Net_LeagueReward : Net_ResultBase
{
    public LeagueRewardData data = new();
}
