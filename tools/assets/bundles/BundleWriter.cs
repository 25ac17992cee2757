using System.IO.Compression;
using Gildbrook.Contract.Assets;

namespace Gildbrook.Tools.Assets.Bundles;

/// <summary>Packs the files of a folder into one bundle. The same files always produce the same bundle.</summary>
internal static class BundleWriter
{
    private static readonly DateTimeOffset _date = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <returns>The hash that identifies this version of the bundle.</returns>
    public static string Write(string folder, AssetIndex index, string bundle)
    {
        string[] files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        Array.Sort(files, StringComparer.Ordinal);
        index.Id = ContentHash.Of([.. files.SelectMany(static file => Convert.FromHexString(ContentHash.Of(File.ReadAllBytes(file))))]);
        Directory.CreateDirectory(Path.GetDirectoryName(bundle)!);
        using (var archive = new ZipArchive(File.Create(bundle), ZipArchiveMode.Create))
        {
            Add(archive, AssetIndex.FileName, AssetFolder.WriteIndex(index));
            foreach (string file in files)
                Add(archive, Path.GetRelativePath(folder, file).Replace('\\', '/'), File.ReadAllBytes(file));
        }

        return ContentHash.Of(File.ReadAllBytes(bundle));
    }

    private static void Add(ZipArchive archive, string name, byte[] content)
    {
        // Pages are compressed already.
        ZipArchiveEntry entry = archive.CreateEntry(
            name, name.EndsWith(".br", StringComparison.Ordinal) ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
        entry.LastWriteTime = _date;
        using Stream stream = entry.Open();
        stream.Write(content);
    }
}
