namespace Gildbrook.Tools.Assets.Packing;

/// <summary>Puts rectangles in rows, the tallest first.</summary>
internal static class Shelves
{
    /// <summary>Answers the height that each page needs.</summary>
    public static List<int> Pack(IEnumerable<IPacked> items, int width, int gap, int tallestPage = int.MaxValue)
    {
        var heights = new List<int> { 0 };
        int x = gap;
        int y = gap;
        int rowHeight = 0;
        foreach (IPacked item in items.OrderByDescending(static item => item.Height).ThenByDescending(static item => item.Width))
        {
            if (x + item.Width + gap > width)
            {
                x = gap;
                y += rowHeight + gap;
                rowHeight = 0;
            }

            if (y + item.Height + gap > tallestPage)
            {
                heights.Add(0);
                (x, y, rowHeight) = (gap, gap, 0);
            }

            (item.Page, item.Left, item.Top) = (heights.Count - 1, x, y);
            x += item.Width + gap;
            rowHeight = Math.Max(rowHeight, item.Height);
            heights[^1] = Math.Max(heights[^1], y + item.Height + gap);
        }

        return heights;
    }
}
