namespace Gildbrook.Engine.Storage;

/// <summary>A file on a server, and the place where its copy is stored.</summary>
/// <param name="Folder">Folder of one kind of content, such as "Language".</param>
/// <param name="Version">Subfolder for the version of the file. Only one version of each file is kept.</param>
/// <param name="IsIntact">Checks the content. Called on any thread.</param>
public sealed record Download(string Folder, string Version, string Name, string Address, Func<byte[], bool> IsIntact)
{
    /// <summary>A slower check, done only once after the download.</summary>
    public Func<byte[], bool> IsUsable { get; init; } = static _ => true;

    /// <summary>
    /// True when <see cref="IsIntact"/> compares the content with a hash from the server. For other files, a hash is stored
    /// beside them.
    /// </summary>
    public bool HasServedHash { get; init; }

    /// <summary>
    /// Reads the version from the content. The file is stored under this version, even when another one was requested.
    /// </summary>
    public Func<byte[], string>? FindVersion { get; init; }

    public string File => $"{Folder}/{Version}/{Name}";

    /// <summary>False when the name or version can't be used as a file name. Both may come from servers.</summary>
    internal bool IsNamedPlainly => FileNames.IsPlain(Name) && FileNames.IsPlain(Version);
}

/// <summary>Result of a download.</summary>
public enum DownloadEnd
{
    Kept,

    /// <summary>There was no connection, or it was lost.</summary>
    NoAnswer,

    /// <summary>The server doesn't have the file, or its name isn't allowed as a file name.</summary>
    Refused,
    Damaged,

    /// <summary>The disk is full or write-protected.</summary>
    NoRoom,
}
