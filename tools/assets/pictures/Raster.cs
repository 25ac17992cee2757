using SkiaSharp;

namespace Gildbrook.Tools.Assets.Pictures;

/// <summary>
/// The pixels of a picture without its transparent margins, premultiplied. Sizes are in pixels, the canvas is in units.
/// </summary>
internal sealed record Raster(SKRect Canvas, int Left, int Top, int Width, int Height, int FullWidth, int FullHeight, byte[] Pixels)
{
    /// <summary>Returns the whole picture, including its transparent margins.</summary>
    public SKBitmap ToBitmap(SKColorType colors, SKAlphaType alpha)
    {
        using var whole = new SKBitmap(new SKImageInfo(FullWidth, FullHeight, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(whole))
        {
            canvas.Clear(SKColors.Transparent);
            using SKImage image = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), Pixels);
            canvas.DrawImage(image, Left, Top, SKSamplingOptions.Default);
        }

        var bitmap = new SKBitmap(new SKImageInfo(FullWidth, FullHeight, colors, alpha));
        whole.PeekPixels().ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        return bitmap;
    }
}
