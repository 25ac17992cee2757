using System.IO.Compression;
using System.Security.Cryptography;
using SkiaSharp;

namespace Gildbrook.Tools.Assets.Pictures;

/// <summary>Keeps drawn pictures, identified by the hash of their source, since drawing takes most of the build's time.</summary>
internal sealed class RasterCache(string folder)
{
    /// <summary>Increase it when the same source produces different pixels.</summary>
    private const int Version = 3;

    public Raster Get(string file, float scale) =>
        Get([.. File.ReadAllBytes(file), .. BitConverter.GetBytes(scale)], () => Rasterizer.Draw(file, scale));

    /// <param name="source">Everything that affects the picture.</param>
    public Raster Get(byte[] source, Func<Raster> draw)
    {
        byte[] hash = SHA256.HashData([.. source, Version]);
        string cached = Path.Combine(folder, Convert.ToHexString(hash, 0, 16));
        if (File.Exists(cached))
            return Read(cached);

        Raster drawn = draw();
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
            SKRect canvas = raster.Canvas;
            foreach (float number in (ReadOnlySpan<float>)[canvas.Left, canvas.Top, canvas.Width, canvas.Height])
                writer.Write(number);
            ReadOnlySpan<int> sizes = [raster.Left, raster.Top, raster.Width, raster.Height, raster.FullWidth, raster.FullHeight];
            foreach (int number in sizes)
                writer.Write(number);
            writer.Write(raster.Pixels);
        }

        File.Move(temporary, file, overwrite: true);
    }
}
