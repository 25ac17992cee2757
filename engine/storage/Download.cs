namespace Gildbrook.Engine.Storage;

/// <summary>A file on a server, and its place among those kept.</summary>
/// <param name="Folder">Of one kind of content, such as "Language".</param>
/// <param name="Version">The folder below it. Of each name one version is kept.</param>
/// <param name="IsSound">Whether the content is what it should be. Runs on any thread.</param>
public sealed record Download(string Folder, string Version, string Name, string Address, Func<byte[], bool> IsSound)
{
    /// <summary>A longer look, once when it arrives.</summary>
    public Func<byte[], bool> IsUsable { get; init; } = static _ => true;

    public string File => $"{Folder}/{Version}/{Name}";

    /// <summary>Names come from servers too, and become file names only as plain ones.</summary>
    internal bool IsNamedPlainly => FileNames.IsPlain(Name) && FileNames.IsPlain(Version);
}

/// <summary>How a download ended.</summary>
public enum DownloadEnd
{
    Kept,

    /// <summary>No connection, or one that broke off.</summary>
    NoAnswer,

    /// <summary>The server does not have the file, or its name can't be a file's.</summary>
    Refused,
    Damaged,

    /// <summary>The disk is full or not ours to write on.</summary>
    NoRoom,
}
