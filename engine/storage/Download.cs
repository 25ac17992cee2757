namespace Gildbrook.Engine.Storage;

/// <summary>A file on a server, and where its copy is kept.</summary>
/// <param name="Folder">Folder of one kind of content, such as "Language".</param>
/// <param name="Version">Folder below that. Only one version of each name is kept.</param>
/// <param name="IsSound">Checks whether the content is intact. Runs on any thread.</param>
public sealed record Download(string Folder, string Version, string Name, string Address, Func<byte[], bool> IsSound)
{
    /// <summary>A longer check, done once when the file arrives.</summary>
    public Func<byte[], bool> IsUsable { get; init; } = static _ => true;

    /// <summary>
    /// True when <see cref="IsSound"/> compares the content with a hash from the server. For other files, a hash is stored
    /// beside them.
    /// </summary>
    public bool HasServedHash { get; init; }

    /// <summary>Reads the version that the content itself names. The file is kept under that one, whichever was asked for.</summary>
    public Func<byte[], string>? FindVersion { get; init; }

    public string File => $"{Folder}/{Version}/{Name}";

    /// <summary>Names may come from servers, so only plain ones become file names.</summary>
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
