using System.Collections.Concurrent;
using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Text.Json;
using Gildbrook.Contract.Content;

namespace Gildbrook.Contract.Assets;

/// <summary>Reads the output of the asset build. Pixels and files can be read from any thread.</summary>
public sealed class AssetFolder
{
    /// <summary>Premultiplied colour shown instead of a damaged page. No picture uses it.</summary>
    private static readonly uint _patch = BitConverter.ToUInt32([255, 0, 255, 255]);

    private static readonly JsonSerializerOptions _json = new() { IncludeFields = true };

    private readonly ConcurrentQueue<(PageRecord Page, Exception Fault)> _damaged = [];

    /// <summary>Content hash of each bundle and picture that was added later, by name.</summary>
    private readonly Dictionary<string, string> _taken = [];

    public AssetFolder(string path, AssetIndex index)
    {
        Path = path;
        Index = index;
    }

    public string Path { get; }

    public AssetIndex Index { get; }

    /// <summary>
    /// Opens the folder and adds the pictures of all bundles in it. A damaged bundle is skipped, because it can also be
    /// downloaded.
    /// </summary>
    public static AssetFolder Open(string path)
    {
        var folder = new AssetFolder(path, ReadIndex(File.ReadAllBytes(System.IO.Path.Combine(path, AssetIndex.FileName))));
        foreach (string name in ContentPaths.Shipped)
        {
            string file = folder.PathOf(System.IO.Path.Combine(ContentPaths.ShippedBundles, name));
            if (!File.Exists(file))
                continue;

            try
            {
                folder.Take(AssetBundle.Open(name, () => File.OpenRead(file)));
            }
            catch (Exception exception) when (exception is IOException or InvalidDataException)
            {
            }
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
    /// Adds the pictures of a bundle to the index. Where two pictures have the same name, the later one is used. Call
    /// it only on the thread that draws.
    /// </summary>
    /// <returns>False when exactly this bundle was added before.</returns>
    public bool Take(AssetBundle bundle)
    {
        if (_taken.GetValueOrDefault(bundle.Name) == bundle.Index.Id)
            return false;

        _taken[bundle.Name] = bundle.Index.Id;
        int firstPage = Index.Pages.Count;
        foreach (PageRecord page in bundle.Index.Pages)
            Index.Pages.Add(new PageRecord
            {
                File = page.File,
                Width = page.Width,
                Height = page.Height,
                Read = () => Unpack(page, new MemoryStream(bundle.Read(page.File)!)),
            });
        foreach (PictureRecord picture in bundle.Index.Pictures)
        {
            picture.Page += firstPage;
            Index.Pictures.Add(picture);
        }

        return true;
    }

    /// <summary>Adds a single picture to the index. Call it only on the thread that draws.</summary>
    /// <param name="forget">Deletes the file if it turns out to be damaged, so that it is downloaded again.</param>
    /// <returns>False when exactly this picture was added before, or the file is not a picture.</returns>
    public bool Take(string name, byte[] image, Action? forget = null)
    {
        string id = ContentHash.Of(image);
        if (_taken.GetValueOrDefault(name) == id || ImageFile.FindSize(image) is not (int width, int height))
            return false;

        _taken[name] = id;

        Index.Pages.Add(new PageRecord
        {
            File = name,
            Width = width,
            Height = height,
            Read = () => ImageFile.ReadPixels(image),
            Forget = forget,
        });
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

    /// <summary>
    /// Returns all pixels of a page, premultiplied. A page that can't be read becomes a patch of one colour and is
    /// reported by <see cref="TryTakeDamaged"/>.
    /// </summary>
    public byte[] ReadPixels(PageRecord page)
    {
        int length = page.Width * page.Height * 4;
        try
        {
            byte[] pixels = page.Read is { } read ? read() : Unpack(page, File.OpenRead(PathOf(page.File)));
            return pixels.Length == length ? pixels : throw new InvalidDataException("Its length differs from the index.");
        }
        catch (Exception exception)
        {
            // Damaged files can cause many kinds of exceptions. The caller draws the patch in any case.
            _damaged.Enqueue((page, exception));
            byte[] patch = new byte[length];
            MemoryMarshal.Cast<byte, uint>(patch.AsSpan()).Fill(_patch);
            return patch;
        }
    }

    /// <summary>Returns the next page that could not be read, with the reason. Each page is returned only once.</summary>
    public bool TryTakeDamaged(out (PageRecord Page, Exception Fault) damaged) => _damaged.TryDequeue(out damaged);

    public string PathOf(string file) => System.IO.Path.Combine(Path, file);

    private static byte[] Unpack(PageRecord page, Stream stream)
    {
        bool hasList = page.Colours.Length > 0;
        byte[] pixels = new byte[page.Width * page.Height * (hasList ? 1 : 4)];
        using var unpacked = new BrotliStream(stream, CompressionMode.Decompress);
        unpacked.ReadExactly(pixels);
        return hasList ? LookUp(pixels, page.Colours) : pixels;
    }

    private static byte[] LookUp(byte[] pixels, byte[] colours)
    {
        byte[] found = new byte[pixels.Length * 4];
        Span<uint> target = MemoryMarshal.Cast<byte, uint>(found.AsSpan());
        ReadOnlySpan<uint> list = MemoryMarshal.Cast<byte, uint>(colours.AsSpan());
        for (int i = 0; i < pixels.Length; i++)
            target[i] = list[pixels[i]];
        return found;
    }
}
