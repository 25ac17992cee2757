using System.IO.Compression;
using System.Runtime.InteropServices;
using Gildbrook.Contract.Assets;

namespace Gildbrook.Tools.Assets.Pictures;

/// <summary>Copies pictures onto pages and writes the pages.</summary>
internal static class PageWriter
{
    /// <summary>
    /// Number of edge pixels repeated around each picture, so that scaled drawing doesn't include its neighbours.
    /// </summary>
    private const int Rim = 2;

    private const int MaxListedColours = 256;

    public static void Write(string folder, PageRecord page, IEnumerable<PackedPicture> pictures)
    {
        byte[] pixels = new byte[page.Width * page.Height * 4];
        foreach (PackedPicture picture in pictures)
            Copy(picture, pixels, page);
        Write(folder, page, pixels);
    }

    public static void Write(string folder, PageRecord page, ReadOnlySpan<byte> pixels)
    {
        byte[]? listed = ListColours(page, pixels);
        using FileStream stream = File.Create(Path.Combine(folder, page.File));
        using var packed = new BrotliStream(stream, new BrotliCompressionOptions { Quality = listed is null ? 5 : 9 });
        packed.Write(listed ?? pixels);
    }

    /// <summary>Lists the colours of a page that has only a few.</summary>
    /// <returns>The index of each pixel's colour, or null for a page with too many colours.</returns>
    private static byte[]? ListColours(PageRecord page, ReadOnlySpan<byte> pixels)
    {
        ReadOnlySpan<uint> colours = MemoryMarshal.Cast<byte, uint>(pixels);
        var numbers = new Dictionary<uint, byte>();
        byte[] listed = new byte[colours.Length];
        for (int i = 0; i < colours.Length; i++)
        {
            if (!numbers.TryGetValue(colours[i], out byte number))
            {
                if (numbers.Count == MaxListedColours)
                    return null;

                numbers[colours[i]] = number = (byte)numbers.Count;
            }

            listed[i] = number;
        }

        page.Colours = [.. numbers.Keys.SelectMany(static colour => BitConverter.GetBytes(colour))];
        return listed;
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
