using Gildbrook.Game.Framework.Screens;

namespace Gildbrook.Game.Login;

/// <summary>Shows its decoration on some days of each year.</summary>
public sealed class SeasonalBox : Box
{
    public SeasonalBox(Season season, Box decoration)
        : base("Season", anchor: Anchor.Fill)
    {
        DateOnly today = DateOnly.FromDateTime(App.Clock.UtcNow.UtcDateTime);
        DateOnly start = season.FindStart(today);
        var begin = new StartDateNotifyer(start);
        var end = new ExpireDateNotifyer(start.AddDays(season.Days));
        begin.AddListener(decoration.Show);
        end.AddListener(decoration.Hide);
        decoration.IsShown = season.IsOn(today);
        Add(decoration);
        Add(begin);
        Add(end);
    }
}
