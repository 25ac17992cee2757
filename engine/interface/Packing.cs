using System.Numerics;

namespace Gildbrook.Engine.Interface;

/// <summary>Alignment of children that are smaller than their box: at its left or top, or in the middle.</summary>
public enum Packing
{
    Start,
    Centre,
}

/// <summary>Space left free along the edges of a box.</summary>
public readonly record struct Margin(float Left, float Top, float Right, float Bottom)
{
    public Margin(float all)
        : this(all, all, all, all)
    {
    }

    internal Rect Shrink(Rect rect) =>
        new(rect.Min + new Vector2(Left, Bottom), rect.Max - new Vector2(Right, Top));
}
