using System.Numerics;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// The part of its parent that a box is attached to, in fractions from the lower left corner. Where the two corners
/// differ, the box stretches with its parent.
/// </summary>
public readonly record struct Anchor(Vector2 Min, Vector2 Max)
{
    public static Anchor Centre => At(0.5f, 0.5f);
    public static Anchor Top => At(0.5f, 1);
    public static Anchor Bottom => At(0.5f, 0);
    public static Anchor Left => At(0, 0.5f);
    public static Anchor Right => At(1, 0.5f);
    public static Anchor TopLeft => At(0, 1);
    public static Anchor TopRight => At(1, 1);
    public static Anchor BottomLeft => At(0, 0);
    public static Anchor BottomRight => At(1, 0);
    public static Anchor Fill => new(Vector2.Zero, Vector2.One);
    public static Anchor FillTop => new(new Vector2(0, 1), Vector2.One);
    public static Anchor FillBottom => new(Vector2.Zero, new Vector2(1, 0));
    public static Anchor FillLeft => new(Vector2.Zero, new Vector2(0, 1));

    public static Anchor At(float x, float y) => new(new Vector2(x, y), new Vector2(x, y));
}
