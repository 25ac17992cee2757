namespace Gildbrook.Game.Framework.Effects;

/// <summary>A slow wave runs from the middle of the picture outwards whenever the pointer is pressed.</summary>
public sealed class WaveExplosionPostProcessing : Drawable, IFrameStep
{
    private const float FirstRadius = -0.2f;
    private const float LastRadius = 0.6f;

    /// <summary>Shares of the screen's width a second.</summary>
    private const float Speed = 0.1f;
    private const float RingWidth = 380;
    private const float Strength = 45;

    /// <summary>As a share of the screen's width.</summary>
    public float Radius { get; private set; } = LastRadius;

    public void FrameStep(float seconds) =>
        Radius = App.Pointer.IsDown ? FirstRadius : Math.Min(Radius + (Speed * seconds), LastRadius);

    protected override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
        if (Radius < LastRadius)
            list.Warp = new ScreenWarp(new Vector2(Screen.Width, Screen.Height) / 2, Radius * Screen.Width, RingWidth, Strength * (LastRadius - Radius));
    }
}
