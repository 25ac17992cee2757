using Gildbrook.Engine;
using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Tests.Framework.Timing;

public sealed class TimeManagerTests : IDisposable
{
    private readonly App _app = new();
    private readonly List<float> _heard = [];

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_countdown_tells_each_step_down_to_below_zero()
    {
        TimeManager.Add("offer", 3, 1);
        TimeManager.AddTickListener("offer", _heard.Add);
        _app.Run(1);
        TimeManager.Pause("offer");
        _app.Run(5);
        TimeManager.Start("offer");
        _app.Run(10);
        Assert.Equal([2, 1, 0, -1], _heard);
        Assert.Equal((true, 0), (TimeManager.Contain("offer"), TimeManager.getRemainTime("offer")));

        TimeManager.Add("offer", 9, 5);
        _app.Run(1);
        Assert.Equal(8, TimeManager.getRemainTime("offer"));
        TimeManager.Remove("offer");
        _app.Run(2);
        Assert.Equal((false, 0, 4), (TimeManager.Contain("offer"), TimeManager.getRemainTime("offer"), _heard.Count));
    }

    [Fact]
    public void What_ended_while_the_machine_slept_has_ended()
    {
        TimeManager.Add("sale", 7200, 1);
        _app.Clock.MoveCalendar(TimeSpan.FromHours(1));
        _app.Run(2);
        Assert.Equal(3598, TimeManager.getRemainTime("sale"), 1f);
        _app.Clock.MoveCalendar(TimeSpan.FromHours(40));
        _app.Run(2);
        Assert.Equal(0, TimeManager.getRemainTime("sale"));
    }
}
