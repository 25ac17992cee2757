using Gildbrook.Contract.Content;

namespace Gildbrook.Server.Content;

/// <summary>The files that games can download: rooms, texts and pictures.</summary>
/// <param name="folder">The server's part of the asset build's output.</param>
/// <param name="package">
/// The folder shipped with the game. In a published program, the bundles shipped with the game exist only there.
/// </param>
public sealed class ContentFiles(string folder, string? package = null)
{
    private readonly string _folder = Path.GetFullPath(Path.Combine(folder, ContentPaths.Folder));

    /// <param name="path">Path of the request, such as "/gildbrook/sale/3/sale_title.png".</param>
    /// <returns>The file's full path, or null when there is none.</returns>
    public string? Find(string path)
    {
        List<string> parts = [.. path.Split('/', StringSplitOptions.RemoveEmptyEntries)];
        if (parts.Count < 2 || !parts.All(IsPlain))
            return null;

        // Addresses contain the version in front of the file name, folders don't.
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
