using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Time;

namespace Gildbrook.Engine.Tests.Scenes;

public sealed class SceneStageTests : IDisposable
{
    private readonly App _app = new();
    private readonly List<string> _received = [];

    public SceneStageTests()
    {
        _app.Scenes.Register("First", () => Add("old"));
        _app.Scenes.Register("Second", () => Add("new"));
        _app.Scenes.Load("First");
        _app.Tick(2);
    }

    public void Dispose() => _app.Dispose();

    [Fact]
    public void The_old_scene_has_gone_before_the_new_one_wakes()
    {
        Add("kept").Keep();
        (_app.Screen.View, _app.Clock.TickLength, _app.Clock.TimeScale) = (new View(default, 360), 0.01, 1.2);
        _received.Clear();
        _app.Scenes.Load("Second");
        _app.Tick();

        Assert.Equal(["started kept", "disabled old", "destroyed old", "created new", "enabled new"], _received);
        Assert.Equal(["new"], _app.Scenes.Current.Roots.Select(static root => root.Name));
        Assert.Equal((View.Pixels, Clock.DefaultTickLength, 1), (_app.Screen.View, _app.Clock.TickLength, _app.Clock.TimeScale));
    }

    [Fact]
    public void A_scene_waits_until_it_may_enter()
    {
        SceneLoad load = _app.Scenes.Load("Second");
        load.MayEnter = false;
        _app.Tick(5);
        Assert.Equal(("First", false), (_app.Scenes.Current.Name, load.IsDone));
        load.MayEnter = true;
        _app.Tick();
        Assert.Equal(("Second", true), (_app.Scenes.Current.Name, load.IsDone));
    }

    [Fact]
    public void Objects_that_keep_creating_each_other_cannot_stop_a_scene_switch()
    {
        AddPhoenix();
        _app.Scenes.Load("Second");
        _app.Tick();
        Assert.Equal("Second", _app.Scenes.Current.Name);
        Assert.Equal(1, _app.Log.ErrorCount);

        static void AddPhoenix() => SceneObject.Spawn("Phoenix").Add(new LastWill(AddPhoenix));
    }

    private SceneObject Add(string name) => _app.Scenes.Add(new SceneObject(name) { new Witness(_received) });

    private sealed class LastWill(Action action) : Component
    {
        protected override void OnDestroyed() => action();
    }
}
