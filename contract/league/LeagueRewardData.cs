namespace Gildbrook.Contract.League;

public sealed class LeagueRewardData
{
    public bool success;
    public bool reward_available;
    public int code;

    /// <summary>The player's own move: -1, 0 or 1.</summary>
    public int result_raise;
    public int remain_time;
    public LeagueRewardInfo myRewardInfo = new();

    /// <summary>From the first place on.</summary>
    public LeagueRewardInfo[] rewardInfo = [];

    /// <summary>Best first.</summary>
    public List<LeagueRewardListData> rankInfo = [];
}
