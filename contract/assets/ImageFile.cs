using StbImageSharp;

namespace Gildbrook.Contract.Assets;

/// <summary>Reads single PNG and JPEG files.</summary>
public static class ImageFile
{
    private const byte PngStart = 0x89;

    /// <summary>Returns the size in pixels, or null when the file is not a picture or too large.</summary>
    public static (int Width, int Height)? FindSize(byte[] file)
    {
        using var stream = new MemoryStream(file);
        return ImageInfo.FromStream(stream) is { Width: > 0 and <= AssetIndex.MaxSide, Height: > 0 and <= AssetIndex.MaxSide } image
            ? (image.Width, image.Height)
            : null;
    }

    /// <summary>
    /// Whether the file is a picture and has its end marker. This check is fast. It is needed because half a JPEG can
    /// be decoded, too.
    /// </summary>
    public static bool IsWhole(byte[] file) => FindSize(file) is not null && HasEnd(file);

    /// <summary>Whether the pixels can be decoded. Takes as long as decoding them.</summary>
    public static bool IsReadable(byte[] file)
    {
        try
        {
            return IsWhole(file) && ReadPixels(file).Length > 0;
        }
        catch (Exception)
        {
            // The decoder may throw anything for a damaged file.
            return false;
        }
    }

    /// <summary>Returns four premultiplied bytes per pixel, starting at the upper left corner.</summary>
    public static byte[] ReadPixels(byte[] file)
    {
        byte[] pixels = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha).Data;
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            for (int part = i; part < i + 3; part++)
                pixels[part] = (byte)(((pixels[part] * alpha) + 127) / 255);
        }

        return pixels;
    }

    /// <summary>
    /// Whether the file has its end marker. A preview inside a JPEG has one too, so only a marker after the last start of
    /// pixels counts.
    /// </summary>
    private static bool HasEnd(ReadOnlySpan<byte> file) => file[0] == PngStart
        ? file.LastIndexOf("IEND"u8) >= 0
        : file.LastIndexOf((ReadOnlySpan<byte>)[0xFF, 0xD9]) > file.LastIndexOf((ReadOnlySpan<byte>)[0xFF, 0xDA]);
}
