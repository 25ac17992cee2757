using StbImageSharp;

namespace Gildbrook.Contract.Assets;

/// <summary>A single picture as painters save it, PNG or JPEG.</summary>
public static class ImageFile
{
    private const int MaxSide = 4096;

    /// <summary>In pixels; null when the file is no such picture.</summary>
    public static (int Width, int Height)? FindSize(byte[] file)
    {
        using var stream = new MemoryStream(file);
        return ImageInfo.FromStream(stream) is { Width: > 0 and <= MaxSide, Height: > 0 and <= MaxSide } image ? (image.Width, image.Height) : null;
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
}
