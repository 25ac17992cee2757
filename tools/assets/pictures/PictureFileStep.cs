using Gildbrook.Contract.Content;
using SkiaSharp;

namespace Gildbrook.Tools.Assets.Pictures;

/// <summary>
/// Creates ordinary picture files of drawings that the server may replace. One set of sale pictures is shipped with the
/// game, all others are downloaded.
/// </summary>
internal static class PictureFileStep
{
    /// <summary>Pixels per unit.</summary>
    private const float Scale = 4 / 3f;

    public static void Run(string source, Outputs outputs, RasterCache cache)
    {
        Draw(Path.Combine(source, "sale", "shipped"), outputs.Package, cache);
        Draw(Path.Combine(source, "sale", "served"), outputs.Content(ContentPaths.SalePictures), cache);
        Draw(Path.Combine(source, "promotion"), outputs.Content(ContentPaths.PromotionPictures), cache);
    }

    private static void Draw(string folder, string target, RasterCache cache)
    {
        if (!Directory.Exists(folder))
            return;

        Parallel.ForEach(
            Directory.EnumerateFiles(folder, "*.svg"),
            file => File.WriteAllBytes(
                Path.Combine(target, Path.GetFileNameWithoutExtension(file) + ".png"), Encode(cache.Get(file, Scale))));
    }

    private static byte[] Encode(Raster raster)
    {
        using SKBitmap bitmap = raster.ToBitmap(SKColorType.Rgba8888, SKAlphaType.Premul);
        using SKData data = bitmap.Encode(SKEncodedImageFormat.Png, quality: 100);
        return data.ToArray();
    }
}
