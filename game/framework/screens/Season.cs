namespace Gildbrook.Game.Framework.Screens;

/// <summary>A time of the year in which the town is decorated.</summary>
/// <param name="Name">In the pictures' names.</param>
/// <param name="Month">It begins on the first day.</param>
/// <param name="Falls">What floats down meanwhile.</param>
public sealed record Season(string Name, int Month, int Days, string Falls = "")
{
    public static readonly IReadOnlyList<Season> All = [new("winter", 12, 37, "title_flake"), new("spring", 5, 41, "title_petal")];

    /// <summary>The first day of the one that runs or comes next.</summary>
    public DateOnly FindStart(DateOnly today)
    {
        var lastYears = new DateOnly(today.Year - 1, Month, 1);
        return lastYears.AddDays(Days) <= today ? lastYears.AddYears(1) : lastYears;
    }

    public bool IsOn(DateOnly today) => FindStart(today) <= today && today < FindStart(today).AddDays(Days);
}
