namespace Gildbrook.Contract.League;

public sealed class LeagueRewardData
{
    public bool success;
    public bool reward_available;
    public int code;

    /// <summary>The player's tier change: -1, 0 or 1.</summary>
    public int result_raise;
    public int remain_time;
    public LeagueRewardInfo myRewardInfo = new();

    /// <summary>Rewards from the first place on.</summary>
    public LeagueRewardInfo[] rewardInfo = [];

    /// <summary>Members from first to last place.</summary>
    public List<LeagueRewardListData> rankInfo = [];
}
