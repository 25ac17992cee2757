namespace Gildbrook.Tools.Assets.Packing;

/// <summary>
/// Arranges rectangles in rows, the tallest first. Each begins at a multiple of the gap, so that halved copies of the
/// page don't split a pixel and a picture looks the same beside any neighbour.
/// </summary>
internal static class Shelves
{
    /// <summary>Returns the height of each page.</summary>
    public static List<int> Pack(IEnumerable<IPacked> items, int width, int gap, int tallestPage = int.MaxValue)
    {
        var heights = new List<int> { 0 };
        int x = gap;
        int y = gap;
        int rowHeight = 0;
        foreach (IPacked item in items.OrderByDescending(static item => item.Height).ThenByDescending(static item => item.Width))
        {
            (int itemWidth, int itemHeight) = (WithGap(item.Width), WithGap(item.Height));
            if (x + itemWidth > width)
            {
                x = gap;
                y += rowHeight;
                rowHeight = 0;
            }

            if (y + itemHeight > tallestPage)
            {
                heights.Add(0);
                (x, y, rowHeight) = (gap, gap, 0);
            }

            (item.Page, item.Left, item.Top) = (heights.Count - 1, x, y);
            x += itemWidth;
            rowHeight = Math.Max(rowHeight, itemHeight);
            heights[^1] = Math.Max(heights[^1], y + itemHeight);
        }

        return heights;

        int WithGap(int length) => (length + (2 * gap) - 1) / gap * gap;
    }
}
