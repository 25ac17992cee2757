using Gildbrook.Contract.Assets;

namespace Gildbrook.Tools.Assets.Pictures;

/// <summary>A coarse map of a picture's opaque parts. The pointer passes through the rest.</summary>
internal static class SolidMap
{
    private const int HalfAlpha = 128;

    public static uint[] Draw(Raster raster)
    {
        uint[] rows = new uint[PictureRecord.SolidCells];
        for (int row = 0; row < rows.Length; row++)
        {
            for (int column = 0; column < rows.Length; column++)
            {
                if (AlphaAt(raster, (column + 0.5f) / rows.Length, (row + 0.5f) / rows.Length) >= HalfAlpha)
                    rows[row] |= 1u << column;
            }
        }

        return rows;
    }

    /// <summary>
    /// Returns the alpha at a place, given in fractions of the whole picture. The raster contains only its opaque part.
    /// </summary>
    private static byte AlphaAt(Raster raster, float x, float y)
    {
        int column = (int)(x * raster.FullWidth) - raster.Left;
        int row = (int)(y * raster.FullHeight) - raster.Top;
        bool isInside = column >= 0 && column < raster.Width && row >= 0 && row < raster.Height;
        return isInside ? raster.Pixels[(((row * raster.Width) + column) * 4) + 3] : (byte)0;
    }
}
