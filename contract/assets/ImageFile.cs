using StbImageSharp;

namespace Gildbrook.Contract.Assets;

/// <summary>A single picture as painters save it, PNG or JPEG.</summary>
public static class ImageFile
{
    private const byte PngStart = 0x89;

    /// <summary>In pixels; null when the file is no such picture.</summary>
    public static (int Width, int Height)? FindSize(byte[] file)
    {
        using var stream = new MemoryStream(file);
        return ImageInfo.FromStream(stream) is { Width: > 0 and <= AssetIndex.MaxSide, Height: > 0 and <= AssetIndex.MaxSide } image ? (image.Width, image.Height) : null;
    }

    /// <summary>Whether it is such a picture with its end, which costs no time. Half a JPEG could be unpacked too.</summary>
    public static bool IsWhole(byte[] file) => FindSize(file) is not null && HasEnd(file);

    /// <summary>Whether its pixels can be unpacked. Takes as long as that.</summary>
    public static bool IsReadable(byte[] file)
    {
        try
        {
            return IsWhole(file) && ReadPixels(file).Length > 0;
        }
        catch (Exception)
        {
            // Whatever the decoder says of a damaged file.
            return false;
        }
    }

    /// <summary>Four premultiplied bytes a pixel, from the upper left corner.</summary>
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

    /// <summary>Between a JPEG's last beginning of pixels and its end no other mark can stand.</summary>
    private static bool HasEnd(ReadOnlySpan<byte> file) => file[0] == PngStart
        ? file.LastIndexOf("IEND"u8) >= 0
        : file.LastIndexOf((ReadOnlySpan<byte>)[0xFF, 0xD9]) > file.LastIndexOf((ReadOnlySpan<byte>)[0xFF, 0xDA]);
}
