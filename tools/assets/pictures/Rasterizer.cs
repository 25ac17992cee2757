using SkiaSharp;
using Svg.Skia;

namespace Gildbrook.Tools.Assets.Pictures;

internal static class Rasterizer
{
    public static Raster Draw(string file, float scale)
    {
        SKRect canvas = SvgSource.Check(file);
        using var svg = new SKSvg();
        SKPicture picture = Load(svg, file);
        int width = Math.Max((int)MathF.Round(canvas.Width * scale), 1);
        int height = Math.Max((int)MathF.Round(canvas.Height * scale), 1);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var drawing = new SKCanvas(bitmap))
        {
            drawing.Clear(SKColors.Transparent);
            drawing.Scale(width / canvas.Width, height / canvas.Height);
            drawing.DrawPicture(picture);
        }

        return Trim(canvas, bitmap, file);
    }

    private static SKPicture Load(SKSvg svg, string file)
    {
        try
        {
            if (svg.Load(file) is { } picture)
                return picture;
        }
        catch (Exception exception)
        {
            throw new InvalidDataException($"{file} can't be read: {exception.Message}", exception);
        }

        throw new InvalidDataException($"{file} is no picture.");
    }

    /// <summary>
    /// Removes transparent margins except for one pixel, which keeps the edge soft. Where the picture touches the
    /// canvas, nothing is added.
    /// </summary>
    private static Raster Trim(SKRect canvas, SKBitmap bitmap, string file)
    {
        ReadOnlySpan<byte> pixels = bitmap.GetPixelSpan();
        (int left, int top, int right, int bottom) = (bitmap.Width, bitmap.Height, -1, -1);
        for (int y = 0; y < bitmap.Height; y++)
        {
            ReadOnlySpan<byte> row = pixels.Slice(y * bitmap.RowBytes, bitmap.Width * 4);
            for (int x = 0; x < bitmap.Width; x++)
            {
                if (row[(x * 4) + 3] == 0)
                    continue;

                left = Math.Min(left, x);
                right = Math.Max(right, x);
                top = Math.Min(top, y);
                bottom = y;
            }
        }

        if (right < 0)
            throw new InvalidDataException($"{file} shows nothing.");

        left = Math.Max(left - 1, 0);
        top = Math.Max(top - 1, 0);
        int width = Math.Min(right + 2, bitmap.Width) - left;
        int height = Math.Min(bottom + 2, bitmap.Height) - top;
        byte[] trimmed = new byte[width * height * 4];
        for (int y = 0; y < height; y++)
            pixels.Slice(((top + y) * bitmap.RowBytes) + (left * 4), width * 4).CopyTo(trimmed.AsSpan(y * width * 4));
        return new Raster(canvas, left, top, width, height, bitmap.Width, bitmap.Height, trimmed);
    }
}
