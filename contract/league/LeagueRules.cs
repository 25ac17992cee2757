namespace Gildbrook.Contract.League;

public sealed class LeagueRules
{
    /// <summary>Wins count from this level on.</summary>
    public const int FirstLevel = 26;

    public int league_max_grade;

    /// <summary>In a room, the player among them.</summary>
    public int members;

    /// <summary>How many from the top move up a tier, and how many from the bottom move down.</summary>
    public int rise;
    public int fall;

    /// <summary>Points for a win at the first try, the second and so on; the last counts for all further ones.</summary>
    public int[] pointsByTry = [];
    public List<RivalPace> rivalPointsADay = [];
}

public sealed class RivalPace
{
    public int league_type;
    public int least;
    public int most;
}
