using Gildbrook.Engine.Routines;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Tweens;

namespace Gildbrook.Engine.Tests;

public sealed class AppTests
{
    [Theory]
    [InlineData(10)]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_tenth_of_a_second_takes_five_ticks_at_any_frame_rate(int callsPerSecond)
    {
        using var app = new App();
        var probe = new WaitingComponent();
        SceneObject.Spawn("Probe").Add(probe);

        for (int i = 0; i < callsPerSecond; i++)
            app.Advance(1.0 / callsPerSecond);

        Assert.Equal(5, probe.RoutineTick);
        Assert.Equal(5, probe.TweenTick);
        Assert.Equal(50, app.Clock.TickNumber);
    }

    private sealed class WaitingComponent : Component
    {
        public long RoutineTick { get; private set; }

        public long TweenTick { get; private set; }

        protected override void OnCreated()
        {
            StartRoutine(WaitATenth());
            Object.TweenLocalX(10, 0.1f).OnEnd(() => TweenTick = App.Clock.TickNumber);
        }

        private IEnumerator<Wait> WaitATenth()
        {
            yield return Wait.Seconds(0.1f);
            RoutineTick = App.Clock.TickNumber;
        }
    }
}
