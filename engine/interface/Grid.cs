using System.Numerics;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// Arranges children in cells of equal size, row by row from the top left. Children keep their own size and are centred
/// in their cell.
/// </summary>
public sealed class Grid(int columns, float cellWidth, float cellHeight) : Layout
{
    public Vector2 Gap { get; init; }

    public Margin Margin { get; init; }

    /// <summary>Centres the last row when it isn't full, and all rows in the box.</summary>
    public bool IsCentred { get; init; }

    /// <summary>Sets the height of the box to that of all rows.</summary>
    public bool FitsContent { get; init; }

    public override void Arrange()
    {
        if (FitsContent)
            FitBox();

        Rect inner = Margin.Shrink(Box.Rect);
        float width = (columns * (cellWidth + Gap.X)) - Gap.X;
        float left = inner.Centre.X - (width / 2);
        int all = CountChildren();
        float top = IsCentred ? inner.Centre.Y + (FindHeight(all) / 2) : inner.Max.Y;
        int count = 0;
        for (int i = 0; i < Box.Children.Count; i++)
        {
            if (!Takes(Box.Children[i], out Box child))
                continue;

            (int row, int column) = Math.DivRem(count++, columns);
            int missing = IsCentred ? Math.Max(((row + 1) * columns) - all, 0) : 0;
            var cell = new Vector2(left + ((column + (missing / 2f)) * (cellWidth + Gap.X)), top - (row * (cellHeight + Gap.Y)));
            Vector2 free = new Vector2(cellWidth, cellHeight) - child.Size;
            Put(child, cell + new Vector2(free.X / 2, -free.Y / 2));
        }
    }

    private int CountChildren()
    {
        int count = 0;
        for (int i = 0; i < Box.Children.Count; i++)
            count += Takes(Box.Children[i], out _) ? 1 : 0;
        return count;
    }

    private void FitBox() => Box.Size = Box.Size with { Y = FindHeight(CountChildren()) + Margin.Top + Margin.Bottom };

    private float FindHeight(int count) => Math.Max(((count + columns - 1) / columns * (cellHeight + Gap.Y)) - Gap.Y, 0);
}
