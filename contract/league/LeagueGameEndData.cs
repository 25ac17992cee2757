namespace Gildbrook.Contract.League;

/// <summary>The league part of a level's end. With neither time left nor a place there is none.</summary>
public sealed class LeagueGameEndData
{
    public bool reward_available;

    /// <summary>Seconds.</summary>
    public int remain_time;
    public int addedLeaguePoint;
    public bool justJoin;
    public bool joined;
}
