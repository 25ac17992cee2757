using Gildbrook.Contract.Content;

namespace Gildbrook.Tools.Assets;

/// <summary>The output folders: the game's package and the server's folder. Subfolders are created on demand.</summary>
internal sealed record Outputs(string Package, string Served)
{
    public string InPackage(string folder) => Directory.CreateDirectory(Path.Combine(Package, folder)).FullName;

    public string InServed(string folder) => Directory.CreateDirectory(Path.Combine(Served, folder)).FullName;

    /// <param name="folder">One of the paths in <see cref="ContentPaths"/>.</param>
    public string Content(string folder) => InServed(Path.Combine(ContentPaths.Folder, folder));
}
