using Gildbrook.Engine.Figures;
using Gildbrook.Engine.Routines;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Tweens;

namespace Gildbrook.Engine.Tests;

/// <summary>Checks each cell of the life-cycle table in <c>engine/README.md</c>.</summary>
public sealed class LifeCycleTests : IDisposable
{
    private readonly App _app = new();

    public static TheoryData<string, Action<Runner>, string> Table => new()
    {
        { "nothing", static _ => { }, "routine tween Finished steps" },
        { "hidden", static runner => runner.Object.Hide(), "tween Hidden" },
        { "hidden for a moment", static runner => (runner.Object.IsShown, runner.Object.IsShown) = (false, true), "tween Hidden steps" },
        { "below something hidden", static runner => runner.Object.Parent!.Hide(), "tween Hidden" },
        { "destroyed", static runner => runner.Object.Destroy(), "Destroyed" },
        { "destroyed at once", static runner => runner.Object.DestroyNow(), "Destroyed" },
        { "time scale 0", static runner => runner.App.Clock.TimeScale = 0, "steps" },
        { "scene switch", static runner => runner.App.Scenes.Load("Next"), "Destroyed" },
        { "scene switch, kept", SwitchAndKeep, "routine tween Finished steps" },
    };

    public void Dispose() => _app.Dispose();

    [Theory]
    [MemberData(nameof(Table))]
    public void What_runs_on_an_object_ends_or_goes_on(string happening, Action<Runner> happen, string received)
    {
        _app.Scenes.Register("Next", static () => { });
        var runner = new Runner();
        _app.Scenes.Add(new SceneObject("Parent") { new SceneObject("Runner") { runner } });
        _app.Tick(3);

        happen(runner);
        _app.Tick();
        runner.StepCount = 0;
        _app.Tick(20);
        Assert.True(received == runner.Received, $"{happening}: {runner.Received}");

        _app.Clock.TimeScale = 1;
        _app.Tick(10);
        if (happening == "time scale 0")
            Assert.Equal("routine tween Finished steps", runner.Received);
    }

    private static void SwitchAndKeep(Runner runner)
    {
        runner.Object.MoveTo(null, keepWorldPlace: true);
        runner.Object.Keep();
        runner.App.Scenes.Load("Next");
    }

    public sealed class Runner : Component, IFrameStep
    {
        private readonly SortedSet<int> _received = [];
        private string _clipEnd = "";

        public int StepCount { get; set; }

        /// <summary>Names of everything that has ended, always in the same order.</summary>
        public string Received =>
            string.Join(' ', _received.Select(Name)) + (StepCount > 0 ? _received.Count > 0 ? " steps" : "steps" : "");

        public void FrameStep(float seconds) => StepCount++;

        protected override void OnStarted()
        {
            StartRoutine(WaitForSeconds());
            Object.TweenLocalX(1, 0.2f).OnEnd(() => _received.Add(1));
            var figure = Object.Add(new Figure(new FigureDesign("Figure") { Clips = [new Clip("POP", 0.2f)] }));
            figure.Play("POP", onEnd: reason =>
            {
                _clipEnd = reason.ToString();
                _received.Add(2);
            });
        }

        private string Name(int thing) => thing switch { 0 => "routine", 1 => "tween", _ => _clipEnd };

        private IEnumerator<Wait> WaitForSeconds()
        {
            yield return Wait.Seconds(0.2f);
            _received.Add(0);
        }
    }
}
