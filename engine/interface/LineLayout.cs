using System.Numerics;

namespace Gildbrook.Engine.Interface;

/// <summary>Arranges children from left to right.</summary>
public sealed class Row() : LineLayout(isRow: true);

/// <summary>Arranges children from top to bottom.</summary>
public sealed class Column() : LineLayout(isRow: false);

/// <summary>Arranges children in a line. Each keeps its own size.</summary>
public abstract class LineLayout(bool isRow) : Layout
{
    public float Gap { get; init; }

    public Margin Margin { get; init; }

    /// <summary>Alignment along the line. Across it, children are always centred.</summary>
    public Packing Packing { get; init; } = Packing.Centre;

    /// <summary>Sets the length of the box to that of the line.</summary>
    public bool FitsContent { get; init; }

    public override void Arrange()
    {
        float length = MeasureLine();
        if (FitsContent)
            FitBox(length);

        Rect inner = Margin.Shrink(Box.Rect);
        float free = (isRow ? inner.Size.X : inner.Size.Y) - length;
        float passed = free * Share(Packing);
        for (int i = 0; i < Box.Children.Count; i++)
        {
            if (!Takes(Box.Children[i], out Box child))
                continue;

            float acrossFree = isRow ? inner.Size.Y - child.Size.Y : inner.Size.X - child.Size.X;
            float across = acrossFree / 2;
            Vector2 topLeft = new(inner.Min.X + (isRow ? passed : across), inner.Max.Y - (isRow ? across : passed));
            Put(child, topLeft);
            passed += (isRow ? child.Size.X : child.Size.Y) + Gap;
        }
    }

    private float MeasureLine()
    {
        float length = -Gap;
        for (int i = 0; i < Box.Children.Count; i++)
        {
            if (Takes(Box.Children[i], out Box child))
                length += (isRow ? child.Size.X : child.Size.Y) + Gap;
        }

        return Math.Max(length, 0);
    }

    private void FitBox(float length)
    {
        if (isRow)
            Box.Size = Box.Size with { X = length + Margin.Left + Margin.Right };
        else
            Box.Size = Box.Size with { Y = length + Margin.Top + Margin.Bottom };
    }
}
