namespace Gildbrook.Contract.League;

/// <summary>State of the league at the end of a level. It is empty when there is no league.</summary>
public sealed class LeagueGameEndData
{
    public bool reward_available;

    /// <summary>Remaining time in seconds.</summary>
    public int remain_time;
    public int addedLeaguePoint;
    public bool justJoin;
    public bool joined;
}
