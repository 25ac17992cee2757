namespace Gildbrook.Contract.League;

public sealed class LeagueRankData
{
    public bool success;

    /// <summary>Members from first to last place.</summary>
    public List<LeagueRankMemberData> rankInfo = [];

    /// <summary>Rewards from the first place on.</summary>
    public LeagueRewardInfo[] rewardInfo = [];
}
