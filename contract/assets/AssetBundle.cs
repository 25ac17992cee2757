using System.IO.Compression;
using System.Text;

namespace Gildbrook.Contract.Assets;

/// <summary>
/// One file of content that travels by itself: pictures with their pages, and records. It is a zip whose index names the
/// pictures. Any thread may read from it.
/// </summary>
public sealed class AssetBundle
{
    /// <summary>Bytes, unpacked from the zip.</summary>
    private const int MaxFileLength = 64 << 20;

    private readonly Func<Stream> _open;

    private AssetBundle(string name, Func<Stream> open)
    {
        Name = name;
        _open = open;
        Index = AssetFolder.ReadIndex(Read(AssetIndex.FileName) ?? throw new InvalidDataException($"{name} has no index."));
        Index.Check(name);
    }

    public string Name { get; }

    public AssetIndex Index { get; }

    /// <param name="open">Begins to read the file, as often as it is asked.</param>
    /// <exception cref="InvalidDataException">The file is no bundle.</exception>
    public static AssetBundle Open(string name, Func<Stream> open) => new(name, open);

    /// <summary>All but the index.</summary>
    public IReadOnlyList<string> Files
    {
        get
        {
            using var archive = new ZipArchive(_open());
            return [.. archive.Entries.Select(static entry => entry.FullName).Where(static name => name != AssetIndex.FileName)];
        }
    }

    /// <summary>Null when the bundle has no such file.</summary>
    public byte[]? Read(string file)
    {
        using var archive = new ZipArchive(_open());
        if (archive.GetEntry(file) is not { } entry)
            return null;
        if (entry.Length > MaxFileLength)
            throw new InvalidDataException($"{file} in {Name} is too large.");

        byte[] content = new byte[entry.Length];
        using Stream unpacked = entry.Open();
        unpacked.ReadExactly(content);
        return content;
    }

    /// <inheritdoc cref="Read"/>
    public string? ReadText(string file) => Read(file) is { } content ? Encoding.UTF8.GetString(content) : null;
}
