namespace Gildbrook.Contract.League;

public sealed class LeagueInfoData
{
    public bool join_available;

    /// <summary>True when the reward of a finished league has not been collected yet.</summary>
    public bool reward_available;
    public int league_point;

    /// <summary>Remaining time in seconds.</summary>
    public int remain_time;

    /// <summary>Number of open tiers. 0 stands for 4.</summary>
    public int league_max_grade;
    public int next_league_remain_time;
    public bool joined;
}
