using Gildbrook.Engine.Routines;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tests.Routines;

public sealed class RoutineTests : IDisposable
{
    private readonly App _app = new();
    private readonly Host _host;
    private readonly List<string> _received = [];

    public RoutineTests() => _host = SceneObject.Spawn("Host").Add(new Host());

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Each_wait_ends_in_its_tick()
    {
        bool isReady = false;
        _host.StartRoutine(Steps());
        Assert.Equal(["0 start"], _received);
        _app.Tick(5);
        isReady = true;
        _app.Tick(20);
        Assert.Equal(["0 start", "1 frame", "2 seconds 0", "5 seconds", "6 condition", "9 routine", "9 over"], _received);

        IEnumerator<Wait> Steps()
        {
            Say("start");
            yield return Wait.Frame;
            Say("frame");
            yield return Wait.Seconds(0);
            Say("seconds 0");
            yield return Wait.Seconds(0.06f);
            Say("seconds");
            yield return Wait.Until(() => isReady);
            Say("condition");
            yield return Wait.For(_host.StartRoutine(Inner()));
            Say("over");
        }

        IEnumerator<Wait> Inner()
        {
            yield return Wait.Seconds(0.05f);
            Say("routine");
        }
    }

    [Fact]
    public void Stopping_ends_a_routine_and_cleans_up_after_it()
    {
        Routine? self = null;
        Routine waiting = _host.StartRoutine(WithCleanUp("stopped"));
        waiting.Stop();
        waiting.Stop();
        Assert.False(waiting.IsRunning);
        self = _host.StartRoutine(StopsItself());
        _host.StartRoutine(WithCleanUp("hidden"));
        _app.Tick();
        _host.Object.Hide();
        _host.Object.Show();
        _app.Tick(2);
        Assert.Equal(["0 stopped", "1 itself", "2 hidden"], _received);
        Assert.False(self.IsRunning);

        _host.Object.Hide();
        Assert.False(_host.StartRoutine(WithCleanUp("never begun")).IsRunning);
        _host.Object.Show();
        _host.StartRoutine(WithCleanUp("dropped with the app"));
        _app.Dispose();
        Assert.Equal("3 dropped with the app", _received[^1]);

        IEnumerator<Wait> StopsItself()
        {
            try
            {
                yield return Wait.Frame;
                self!.Stop();
                yield return Wait.Frame;
                Say("too far");
            }
            finally
            {
                Say("itself");
            }
        }

        IEnumerator<Wait> WithCleanUp(string name)
        {
            try
            {
                yield return Wait.Seconds(9);
                Say("too far");
            }
            finally
            {
                Say(name);
            }
        }
    }

    private void Say(string text) => _received.Add($"{_app.Clock.TickNumber} {text}");

    private sealed class Host : Component;
}
