using System.IO.Compression;
using System.Text.Json;

namespace Gildbrook.Contract.Assets;

/// <summary>Reads what the asset build made. Any thread may ask for pixels and files.</summary>
public sealed class AssetFolder
{
    private static readonly JsonSerializerOptions _json = new() { IncludeFields = true };

    private AssetFolder(string path, AssetIndex index)
    {
        Path = path;
        Index = index;
    }

    public string Path { get; }

    public AssetIndex Index { get; }

    public static AssetFolder Open(string path)
    {
        using FileStream stream = File.OpenRead(System.IO.Path.Combine(path, AssetIndex.FileName));
        AssetIndex index = JsonSerializer.Deserialize<AssetIndex>(stream, _json)
            ?? throw new InvalidDataException($"{stream.Name} is empty.");
        return new AssetFolder(path, index);
    }

    public static byte[] WriteIndex(AssetIndex index) => JsonSerializer.SerializeToUtf8Bytes(index, _json);

    /// <summary>All pixels of a page, premultiplied.</summary>
    public byte[] ReadPixels(PageRecord page)
    {
        byte[] pixels = new byte[page.Width * page.Height * 4];
        using FileStream stream = File.OpenRead(PathOf(page.File));
        using var unpacked = new BrotliStream(stream, CompressionMode.Decompress);
        unpacked.ReadExactly(pixels);
        return pixels;
    }

    public string PathOf(string file) => System.IO.Path.Combine(Path, file);
}
