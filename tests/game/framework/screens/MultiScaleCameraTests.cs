using Gildbrook.Game.Framework.Screens;

namespace Gildbrook.Game.Tests.Framework.Screens;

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
}
