namespace Gildbrook.Game.Framework.Effects;

/// <summary>A wave runs from the middle of the picture outwards after each press, the faster the longer it was.</summary>
public sealed class WaveExplosionPostProcessing : Drawable, IFrameStep
{
    private const float FirstRadius = -0.2f;
    private const float LastRadius = 0.6f;

    /// <summary>Shares of the screen's width a second, for each tick that the press has lasted.</summary>
    private const float Speed = 0.1f;
    private const float RingWidth = 380;
    private const float Strength = 45;

    private int _pushes;

    /// <summary>As a share of the screen's width.</summary>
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
            list.Warp = new ScreenWarp(new Vector2(Screen.Width, Screen.Height) / 2, Radius * Screen.Width, RingWidth, Strength * (LastRadius - Radius));
    }
}
