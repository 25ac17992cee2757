using System.IO.Compression;
using Gildbrook.Contract.Assets;

namespace Gildbrook.Tools.Assets.Pictures;

/// <summary>Copies pictures onto pages and writes the pages.</summary>
internal static class PageWriter
{
    /// <summary>
    /// Number of edge pixels repeated around each picture, so that scaled drawing doesn't include its neighbours.
    /// </summary>
    private const int Rim = 2;

    public static void Write(string folder, PageRecord page, IEnumerable<PackedPicture> pictures)
    {
        byte[] pixels = new byte[page.Width * page.Height * 4];
        foreach (PackedPicture picture in pictures)
            Copy(picture, pixels, page);
        Write(folder, page, pixels);
    }

    public static void Write(string folder, PageRecord page, ReadOnlySpan<byte> pixels)
    {
        using FileStream stream = File.Create(Path.Combine(folder, page.File));
        using var packed = new BrotliStream(stream, new BrotliCompressionOptions { Quality = 5 });
        packed.Write(pixels);
    }

    private static void Copy(PackedPicture picture, byte[] pixels, PageRecord page)
    {
        for (int y = -Rim; y < picture.Height + Rim; y++)
        {
            int targetY = picture.Top + y;
            if (targetY < 0 || targetY >= page.Height)
                continue;

            int row = Math.Clamp(y, 0, picture.Height - 1) * picture.Width;
            for (int x = -Rim; x < picture.Width + Rim; x++)
            {
                int targetX = picture.Left + x;
                if (targetX < 0 || targetX >= page.Width)
                    continue;

                int source = (row + Math.Clamp(x, 0, picture.Width - 1)) * 4;
                picture.Raster.Pixels.AsSpan(source, 4).CopyTo(pixels.AsSpan(((targetY * page.Width) + targetX) * 4));
            }
        }
    }
}
