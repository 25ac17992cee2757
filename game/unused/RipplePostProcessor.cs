namespace Gildbrook.Game.Unused;

/// <summary>Distorts the whole frame with a ring that starts where the pointer was released.</summary>
public sealed class RipplePostProcessor : Drawable, IFrameStep
{
    private const float Reach = 1300;
    private const float RingWidth = 260;

    /// <summary>Min strength. Below it, the ring is invisible.</summary>
    private const float MinAmount = 0.5f;

    private Vector2 _centre;

    public float MaxAmount { get; init; } = 50;

    /// <summary>Factor by which the strength decreases in each step.</summary>
    public float Friction { get; init; } = 0.9f;

    public float Amount { get; private set; }

    public void FrameStep(float seconds)
    {
        if (App.Pointer.IsDown)
            (Amount, _centre) = (MaxAmount, App.Pointer.Position);
        else
            Amount *= Friction;
    }

    protected override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
        if (Amount >= MinAmount)
            list.Warp = new ScreenWarp(_centre, Reach * (1 - (Amount / MaxAmount)), RingWidth, Amount);
    }
}
