using System.Numerics;
using Gildbrook.Engine;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Tests.Unused;

public sealed class MultiScaleCameraTests
{
    [Theory]
    [InlineData(ScalePolicy.SHOW_ALL, 0.45f, null, null)]
    [InlineData(ScalePolicy.FIXED_HEIGHT, 0.45f, 960f, 1200f)]
    [InlineData(ScalePolicy.FIXED_WIDTH, 0.45f, 1200f, 1200f)]
    [InlineData(ScalePolicy.NO_BORDER, 0.45f, 960f, 1200f)]
    [InlineData(ScalePolicy.NO_BORDER, 1.125f, 480f, 480f)]
    public void A_tall_design_fits_narrow_and_wide_screens(ScalePolicy policy, float screenAspect, float? size, float? neverCut)
    {
        Assert.Equal(size, new MultiScaleCamera(1080, 1920, 1, policy).FindSize(screenAspect));
        Assert.Equal(neverCut, new MultiScaleCameraFenLark(1080, 1920, 1, policy).FindSize(screenAspect));
    }

    [Fact]
    public void A_layout_may_be_stretched_until_it_fills_the_screen()
    {
        using var app = new App();
        app.Scenes.Add(new SceneObject("Camera") { new MultiScaleCamera(1000, 2000, 1, ScalePolicy.STRETCH) });
        app.Advance(0.1);
        View view = app.Screen.View;
        Vector2 size = view.WorldToScreen(new Vector2(1000, 2000)) - view.WorldToScreen(Vector2.Zero);
        Assert.Equal((Screen.Width, Screen.Height), ((int)MathF.Round(size.X), (int)MathF.Round(size.Y)));
    }
}
