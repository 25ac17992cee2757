using Gildbrook.Contract.Content;

namespace Gildbrook.Server.Content;

/// <summary>The files that games download: rooms, texts and pictures.</summary>
/// <param name="folder">The server's, as the asset build made it.</param>
/// <param name="package">The game's, for the bundles that a published program holds only there.</param>
public sealed class ContentFiles(string folder, string? package = null)
{
    private readonly string _folder = Path.GetFullPath(Path.Combine(folder, ContentPaths.Folder));

    /// <param name="path">Of an address, such as "/gildbrook/sale/3/sale_title.png".</param>
    /// <returns>A file's full path; null when there is none.</returns>
    public string? Find(string path)
    {
        List<string> parts = [.. path.Split('/', StringSplitOptions.RemoveEmptyEntries)];
        if (parts.Count < 2 || !parts.All(IsPlain))
            return null;

        // The version in an address.
        if (parts[^2].All(char.IsAsciiDigit))
            parts.RemoveAt(parts.Count - 2);
        string file = Path.Combine([_folder, .. parts]);
        return File.Exists(file) ? file : FindShipped(file);
    }

    private string? FindShipped(string missing)
    {
        if (package is null || Path.GetDirectoryName(missing) != Path.GetFullPath(Path.Combine(_folder, ContentPaths.LegacyBundles)))
            return null;

        string file = Path.Combine(package, ContentPaths.ShippedBundles, Path.GetFileName(missing));
        return File.Exists(file) ? file : null;
    }

    private static bool IsPlain(string name) =>
        name[0] != '.' && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '-' or '_');
}
