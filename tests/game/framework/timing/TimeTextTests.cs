using System.Text;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Tests.Framework.Timing;

public sealed class TimeTextTests
{
    [Theory]
    [InlineData("en", 59, "00:59", "00:00:59")]
    [InlineData("en", 86400, "01D 00:00:00", "24:00:00")]
    [InlineData("en", 90061, "01D 01:01:01", "1D01:01:01")]
    [InlineData("de", 90061, "01T 01:01:01", "1T01:01:01")]
    public void Long_times_begin_with_their_days(string language, int seconds, string text, string offerText)
    {
        using var shipped = new ShippedApp(language);
        Assert.Equal(
            (text, offerText), (GlobalFunctions.GetTimeString(seconds), $"{TimeManager.parseDayHourMinSec(seconds, new StringBuilder())}"));
    }
}
