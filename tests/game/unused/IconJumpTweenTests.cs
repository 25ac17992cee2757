using Gildbrook.Engine;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Tests.Unused;

public sealed class IconJumpTweenTests
{
    [Fact]
    public void A_chain_that_is_started_twice_runs_twice_and_ends_once()
    {
        using var app = new App(new AppOptions());
        SceneObject near = app.Scenes.Add(new SceneObject("Near") { LocalPosition = new(10, 0, 0) });
        SceneObject far = app.Scenes.Add(new SceneObject("Far") { LocalPosition = new(20, 0, 0) });
        var jumps = new IconJumpTween(new IconJumpTweenData(near, 0.2f, 5, 0.4f), new IconJumpTweenData(far, 0.2f, 5, 0.4f));
        SceneObject icon = app.Scenes.Add(new SceneObject("Icon") { jumps });
        icon.Hide();
        var landings = new List<float>();
        int ends = 0;

        jumps.Do(Land, () => ends++);
        app.Run(0.1);
        Assert.False(icon.IsShown);
        app.Run(0.3);
        Assert.True(icon.IsShown);
        Assert.InRange(icon.Position.Y, 4, 5);
        jumps.Do(Land, () => ends++);
        app.Run(5);

        Assert.Equal([10, 20, 10, 20], landings);
        Assert.Equal(1, ends);

        void Land() => landings.Add(icon.Position.X);
    }

    [Fact]
    public void A_chain_without_jumps_ends_at_once()
    {
        using var app = new App(new AppOptions());
        var jumps = new IconJumpTween();
        app.Scenes.Add(new SceneObject("Icon") { jumps });
        bool hasEnded = false;

        jumps.Do(onStep: null, () => hasEnded = true);

        Assert.True(hasEnded);
    }
}
