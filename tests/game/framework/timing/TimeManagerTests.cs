using Gildbrook.Engine;
using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Tests.Framework.Timing;

public sealed class TimeManagerTests : IDisposable
{
    private readonly App _app = new();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_countdown_goes_down_in_its_steps_and_keeps_its_name_at_the_end()
    {
        TimeManager.Add("offer", 3, 1);
        Assert.Equal(3, TimeManager.getRemainTime("offer"));
        _app.Run(1);
        Assert.Equal(2, TimeManager.getRemainTime("offer"));
        _app.Run(0.5);
        Assert.Equal(2, TimeManager.getRemainTime("offer"));
        _app.Run(5);
        Assert.Equal((true, 0), (TimeManager.Contain("offer"), TimeManager.getRemainTime("offer")));

        TimeManager.Add("offer", 9, 5);
        _app.Run(1);
        Assert.Equal(8, TimeManager.getRemainTime("offer"));
        TimeManager.Remove("offer");
        TimeManager.RefreshTime("offer", 5);
        Assert.Equal((false, 0), (TimeManager.Contain("offer"), TimeManager.getRemainTime("offer")));
    }

    [Theory]
    [InlineData(1, 3600)]
    [InlineData(40, 0)]
    [InlineData(-5, 7200)]
    public void It_runs_on_while_the_machine_sleeps_and_no_calendar_set_back_makes_it_longer(int hours, int left)
    {
        TimeManager.Add("sale", 7200, 1);
        _app.Clock.MoveCalendar(TimeSpan.FromHours(hours));
        Assert.Equal(left, TimeManager.getRemainTime("sale"));
    }
}
