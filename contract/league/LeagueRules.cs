namespace Gildbrook.Contract.League;

public sealed class LeagueRules
{
    /// <summary>Wins earn league points from this level on.</summary>
    public const int FirstLevel = 26;

    public int league_max_grade;

    /// <summary>Number of members in a group, including the player.</summary>
    public int members;

    /// <summary>Number of members that move up a tier.</summary>
    public int rise;

    /// <summary>Number of members that move down a tier.</summary>
    public int fall;

    /// <summary>
    /// Points for a win at the first attempt, the second and so on. The last value applies to all further attempts.
    /// </summary>
    public int[] pointsByTry = [];
    public List<RivalPace> rivalPointsADay = [];
}

public sealed class RivalPace
{
    public int league_type;
    public int least;
    public int most;
}
