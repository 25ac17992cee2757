namespace Gildbrook.Tools.Assets.Fonts;

/// <summary>Puts masks in rows, the tallest first: glyphs of one size differ little in height.</summary>
internal static class Shelves
{
    /// <summary>Keeps neighbours from shining through when a sheet is drawn smaller.</summary>
    private const int Gap = 2;

    /// <summary>Answers the height that the masks need.</summary>
    public static int Pack(IEnumerable<Mask> masks, int width)
    {
        int x = Gap;
        int y = Gap;
        int rowHeight = 0;
        foreach (Mask mask in masks.OrderByDescending(static mask => mask.Area.Height))
        {
            if (x + mask.Area.Width + Gap > width)
            {
                x = Gap;
                y += rowHeight + Gap;
                rowHeight = 0;
            }

            mask.Left = x;
            mask.Top = y;
            x += mask.Area.Width + Gap;
            rowHeight = Math.Max(rowHeight, mask.Area.Height);
        }

        return y + rowHeight + Gap;
    }
}
