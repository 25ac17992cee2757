namespace Gildbrook.Game.Login;

/// <summary>Shows its decoration for some days of each year.</summary>
public sealed class SeasonalBox : Box
{
    /// <param name="month">The season begins on its first day.</param>
    public SeasonalBox(int month, int days, Box decoration)
        : base("Season", anchor: Anchor.Fill)
    {
        var lastYears = new DateOnly(App.Clock.UtcNow.Year - 1, month, 1);
        bool isOver = lastYears.AddDays(days) <= DateOnly.FromDateTime(App.Clock.UtcNow.UtcDateTime);
        DateOnly start = isOver ? lastYears.AddYears(1) : lastYears;
        var begin = new StartDateNotifyer(start);
        var end = new ExpireDateNotifyer(start.AddDays(days));
        begin.AddListener(decoration.Show);
        end.AddListener(decoration.Hide);
        decoration.Hide();
        Add(decoration);
        Add(begin);
        Add(end);
    }
}
