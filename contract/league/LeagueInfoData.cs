namespace Gildbrook.Contract.League;

public sealed class LeagueInfoData
{
    public bool join_available;

    /// <summary>A finished league's reward waits.</summary>
    public bool reward_available;
    public int league_point;

    /// <summary>Seconds.</summary>
    public int remain_time;

    /// <summary>Open tiers; 0 means 4.</summary>
    public int league_max_grade;
    public int next_league_remain_time;
    public bool joined;
}
