using System.Globalization;
using Gildbrook.Engine;
using Gildbrook.Engine.Interface;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Login;

namespace Gildbrook.Game.Tests.Login;

public sealed class SeasonalBoxTests
{
    [Theory]
    [InlineData("2026-11-30T23:30Z", false)]
    [InlineData("2026-12-01T00:30Z", true)]
    [InlineData("2026-12-01T05:00+09:00", false)]
    [InlineData("2027-01-06T12:00Z", true)]
    [InlineData("2027-01-07T00:00Z", false)]
    public void A_winter_of_37_days_crosses_the_year(string time, bool isShown)
    {
        using var app = new App(new AppOptions { StartTime = DateTimeOffset.Parse(time, CultureInfo.InvariantCulture) });
        var snow = new Box("Snow");
        app.Scenes.Add(new Canvas { new SeasonalBox(new Season("winter", Month: 12, Days: 37), snow) });
        app.Run(0.1);
        Assert.Equal(isShown, snow.IsActive);
    }
}
