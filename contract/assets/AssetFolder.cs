using System.IO.Compression;
using System.Text.Json;
using Gildbrook.Contract.Content;

namespace Gildbrook.Contract.Assets;

/// <summary>Reads what the asset build made. Any thread may ask for pixels and files.</summary>
public sealed class AssetFolder
{
    private static readonly JsonSerializerOptions _json = new() { IncludeFields = true };

    /// <summary>What came after the index was read: by its name, what tells its content from others.</summary>
    private readonly Dictionary<string, string> _taken = [];

    public AssetFolder(string path, AssetIndex index)
    {
        Path = path;
        Index = index;
    }

    public string Path { get; }

    public AssetIndex Index { get; }

    /// <summary>With the pictures of all bundles in it.</summary>
    public static AssetFolder Open(string path)
    {
        var folder = new AssetFolder(path, ReadIndex(File.ReadAllBytes(System.IO.Path.Combine(path, AssetIndex.FileName))));
        foreach (string name in ContentPaths.Shipped)
        {
            string file = folder.PathOf(System.IO.Path.Combine(ContentPaths.ShippedBundles, name));
            if (File.Exists(file))
                folder.Take(AssetBundle.Open(name, () => File.OpenRead(file)));
        }

        return folder;
    }

    public static AssetIndex ReadIndex(ReadOnlySpan<byte> file)
    {
        try
        {
            return JsonSerializer.Deserialize<AssetIndex>(file, _json) ?? throw new InvalidDataException("The index is empty.");
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException("The index can't be read.", exception);
        }
    }

    public static byte[] WriteIndex(AssetIndex index) => JsonSerializer.SerializeToUtf8Bytes(index, _json);

    /// <summary>
    /// Adds the pictures of a bundle at the end of the index. Of two pictures with one name the later counts. Only the thread that
    /// draws may call it.
    /// </summary>
    /// <returns>False when this very bundle has been taken before.</returns>
    public bool Take(AssetBundle bundle)
    {
        if (_taken.GetValueOrDefault(bundle.Name) == bundle.Index.Id)
            return false;

        _taken[bundle.Name] = bundle.Index.Id;
        int firstPage = Index.Pages.Count;
        foreach (PageRecord page in bundle.Index.Pages)
            Index.Pages.Add(new PageRecord { File = page.File, Width = page.Width, Height = page.Height, Read = () => Unpack(page, new MemoryStream(bundle.Read(page.File)!)) });
        foreach (PictureRecord picture in bundle.Index.Pictures)
        {
            picture.Page += firstPage;
            Index.Pictures.Add(picture);
        }

        return true;
    }

    /// <summary>Adds a single picture, as <see cref="Take(AssetBundle)"/> does.</summary>
    /// <returns>False when this very picture has been taken before, or the file is none.</returns>
    public bool Take(string name, byte[] image)
    {
        string id = ContentHash.Of(image);
        if (_taken.GetValueOrDefault(name) == id || ImageFile.FindSize(image) is not (int width, int height))
            return false;

        _taken[name] = id;

        Index.Pages.Add(new PageRecord { File = name, Width = width, Height = height, Read = () => ImageFile.ReadPixels(image) });
        Index.Pictures.Add(new PictureRecord
        {
            Name = name,
            Group = "images",
            Width = width,
            Height = height,
            Page = Index.Pages.Count - 1,
            Pixels = [0, 0, width, height],
            Part = [0, 0, 1, 1],
        });
        return true;
    }

    /// <summary>All pixels of a page, premultiplied.</summary>
    public byte[] ReadPixels(PageRecord page) => page.Read is { } read ? read() : Unpack(page, File.OpenRead(PathOf(page.File)));

    public string PathOf(string file) => System.IO.Path.Combine(Path, file);

    private static byte[] Unpack(PageRecord page, Stream stream)
    {
        byte[] pixels = new byte[page.Width * page.Height * 4];
        using var unpacked = new BrotliStream(stream, CompressionMode.Decompress);
        unpacked.ReadExactly(pixels);
        return pixels;
    }
}
