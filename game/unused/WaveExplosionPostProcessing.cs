namespace Gildbrook.Game.Unused;

/// <summary>
/// After each press, distorts the frame with a wave that runs outwards from the middle. A longer press makes it faster.
/// </summary>
public sealed class WaveExplosionPostProcessing : Drawable, IFrameStep
{
    private const float FirstRadius = -0.2f;
    private const float LastRadius = 0.6f;

    /// <summary>Speed for each tick that the press lasted, in screen widths per second.</summary>
    private const float Speed = 0.1f;
    private const float RingWidth = 380;
    private const float Strength = 45;

    private int _pushes;

    /// <summary>Radius of the wave, as a fraction of the screen's width.</summary>
    public float Radius { get; private set; } = LastRadius;

    public void FrameStep(float seconds)
    {
        if (App.Pointer.IsDown)
        {
            Radius = FirstRadius;
            _pushes++;
        }

        Radius = Math.Min(Radius + (_pushes * Speed * seconds), LastRadius);
        if (Radius >= LastRadius)
            _pushes = 0;
    }

    protected override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
        if (Radius < LastRadius)
            list.Warp = new ScreenWarp(
                new Vector2(Screen.Width, Screen.Height) / 2,
                Radius * Screen.Width,
                RingWidth,
                Strength * (LastRadius - Radius));
    }
}
