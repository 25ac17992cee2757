using Gildbrook.Contract.Content;

namespace Gildbrook.Tools.Assets;

/// <summary>Where the build writes: what ships with the game, and what its server offers. Folders are made when asked for.</summary>
internal sealed record Outputs(string Package, string Served)
{
    public string InPackage(string folder) => Directory.CreateDirectory(Path.Combine(Package, folder)).FullName;

    public string InServed(string folder) => Directory.CreateDirectory(Path.Combine(Served, folder)).FullName;

    /// <param name="folder">One of <see cref="ContentPaths"/>.</param>
    public string Content(string folder) => InServed(Path.Combine(ContentPaths.Folder, folder));
}
