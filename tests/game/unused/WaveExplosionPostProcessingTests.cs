using Gildbrook.Engine;
using Gildbrook.Engine.Input;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Tests.Unused;

public sealed class WaveExplosionPostProcessingTests
{
    [Theory]
    [InlineData(1, 50, -0.1f)]
    [InlineData(5, 50, 0.3f)]
    [InlineData(5, 100, 0.6f)]
    public void The_wave_runs_faster_after_a_longer_press(int pressed, int after, float radius)
    {
        using var app = new App();
        var wave = new WaveExplosionPostProcessing();
        app.Scenes.Add(new SceneObject("Wave") { wave });
        app.Pointer.Add(new PointerEvent(PointerAction.Press, default));
        app.Tick(pressed);
        app.Pointer.Add(new PointerEvent(PointerAction.Release, default));
        app.Tick(after);
        Assert.Equal(radius, wave.Radius, 0.02f);
    }
}
