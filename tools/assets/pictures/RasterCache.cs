using System.IO.Compression;
using System.Security.Cryptography;
using SkiaSharp;

namespace Gildbrook.Tools.Assets.Pictures;

/// <summary>Keeps drawn pictures by the content of their source, for drawing is what takes time.</summary>
internal sealed class RasterCache(string folder)
{
    /// <summary>Raise it when the same source comes out differently.</summary>
    private const int Version = 3;

    public Raster Get(string file, float scale)
    {
        byte[] hash = SHA256.HashData([.. File.ReadAllBytes(file), .. BitConverter.GetBytes(scale), Version]);
        string cached = Path.Combine(folder, Convert.ToHexString(hash, 0, 16));
        if (File.Exists(cached))
            return Read(cached);

        Raster drawn = Rasterizer.Draw(file, scale);
        Write(cached, drawn);
        return drawn;
    }

    private static Raster Read(string file)
    {
        using var reader = new BinaryReader(new BrotliStream(File.OpenRead(file), CompressionMode.Decompress));
        var canvas = SKRect.Create(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
        (int left, int top, int width, int height) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
        return new Raster(canvas, left, top, width, height, reader.ReadInt32(), reader.ReadInt32(), reader.ReadBytes(width * height * 4));
    }

    private static void Write(string file, Raster raster)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string temporary = $"{file}.{Path.GetRandomFileName()}";
        using (var writer = new BinaryWriter(new BrotliStream(File.Create(temporary), CompressionLevel.Fastest)))
        {
            foreach (float number in (ReadOnlySpan<float>)[raster.Canvas.Left, raster.Canvas.Top, raster.Canvas.Width, raster.Canvas.Height])
                writer.Write(number);
            foreach (int number in (ReadOnlySpan<int>)[raster.Left, raster.Top, raster.Width, raster.Height, raster.FullWidth, raster.FullHeight])
                writer.Write(number);
            writer.Write(raster.Pixels);
        }

        File.Move(temporary, file, overwrite: true);
    }
}
