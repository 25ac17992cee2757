namespace Gildbrook.Contract.League;

public sealed class LeagueRankData
{
    public bool success;

    /// <summary>Best first.</summary>
    public List<LeagueRankMemberData> rankInfo = [];

    /// <summary>From the first place on.</summary>
    public LeagueRewardInfo[] rewardInfo = [];
}
