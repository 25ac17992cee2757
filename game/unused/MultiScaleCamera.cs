namespace Gildbrook.Game.Unused;

public enum ScalePolicy
{
    SHOW_ALL,
    EXACT_FIT,
    FIXED_WIDTH,
    FIXED_HEIGHT,
    NO_BORDER,
    STRETCH,
}

/// <summary>Shows a scene designed for another screen size. The game's own scenes set their view themselves.</summary>
/// <param name="desiredWidth">Width of the design in pixels, like the height.</param>
public class MultiScaleCamera(float desiredWidth, float desiredHeight, float pixelsToUnits, ScalePolicy scalePolicy) : Component
{
    protected float Ratio(float screenAspect) => desiredWidth / desiredHeight / screenAspect;

    protected float Size => desiredHeight * 0.5f / pixelsToUnits;

    /// <summary>Returns half the height of the visible world, or null to leave it unchanged.</summary>
    public virtual float? FindSize(float screenAspect) => scalePolicy switch
    {
        ScalePolicy.SHOW_ALL => null,
        ScalePolicy.FIXED_WIDTH => Size * Ratio(screenAspect),
        ScalePolicy.EXACT_FIT or ScalePolicy.NO_BORDER => Size * Math.Min(Ratio(screenAspect), 1),
        _ => Size,
    };

    /// <summary>Whether a screen with other proportions shows the whole design distorted.</summary>
    public virtual bool Distorts(float screenAspect) => scalePolicy is ScalePolicy.EXACT_FIT or ScalePolicy.STRETCH;

    protected override void OnStarted()
    {
        const float aspect = (float)Screen.Width / Screen.Height;
        if (FindSize(aspect) is { } size)
            App.Screen.View = new View(App.Screen.View.Centre, size) { Aspect = Distorts(aspect) ? desiredWidth / desiredHeight : aspect };
    }
}

/// <summary>A <see cref="MultiScaleCamera"/> that never cuts off the sides on a narrow screen.</summary>
public sealed class MultiScaleCameraFenLark(float desiredWidth, float desiredHeight, float pixelsToUnits, ScalePolicy scalePolicy)
    : MultiScaleCamera(desiredWidth, desiredHeight, pixelsToUnits, scalePolicy)
{
    public override float? FindSize(float screenAspect) =>
        base.FindSize(screenAspect) is { } size ? Ratio(screenAspect) > 1 ? Size * Ratio(screenAspect) : size : null;

    public override bool Distorts(float screenAspect) => Ratio(screenAspect) <= 1 && base.Distorts(screenAspect);
}
