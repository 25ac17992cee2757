using Gildbrook.Engine;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Input;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Tests.Unused;

public sealed class RipplePostProcessorTests
{
    [Fact]
    public void A_ripple_fades_after_the_release_and_leaves_the_picture_still()
    {
        using var app = new App();
        var ripple = new RipplePostProcessor();
        var list = new DrawList();
        app.Scenes.Add(new SceneObject("Ripple") { ripple });
        app.Pointer.Add(new PointerEvent(PointerAction.Press, new(400, 300)));
        app.Advance(0.04);
        app.Screen.Draw(list);
        Assert.Equal(50, ripple.Amount);
        Assert.True(list.Warp.IsSeen);

        app.Pointer.Add(new PointerEvent(PointerAction.Release, new(400, 300)));
        app.Advance(0.02);
        Assert.Equal(45, ripple.Amount, 0.001f);
        app.Advance(0.02);
        Assert.Equal(40.5f, ripple.Amount, 0.001f);

        app.Tick(60);
        app.Screen.Draw(list);
        Assert.Equal(ScreenWarp.None, list.Warp);
    }
}
