namespace Gildbrook.Engine.Storage;

/// <summary>
/// A folder of files. Names are relative, with "/" between folders. A name that leads out of the folder throws an
/// <see cref="ArgumentException"/>.
/// </summary>
public interface IFileStore
{
    /// <summary>Returns the whole content, or null when there is no such file.</summary>
    byte[]? Read(string name);

    /// <summary>Opens a file for reading. Throws a <see cref="FileNotFoundException"/> when there is none.</summary>
    Stream OpenRead(string name) =>
        new MemoryStream(Read(name) ?? throw new FileNotFoundException($"There is no file {name}."), writable: false);

    /// <summary>Replaces the whole file. If that fails, the old one is unchanged.</summary>
    void Write(string name, ReadOnlySpan<byte> content);

    void Append(string name, ReadOnlySpan<byte> content);

    /// <summary>Length in bytes, or 0 when there is no such file.</summary>
    long Length(string name);

    bool Exists(string name);

    /// <summary>
    /// Renames a file and replaces any file with the new name. Throws a <see cref="FileNotFoundException"/> when there
    /// is none to rename.
    /// </summary>
    void Move(string name, string newName);

    /// <summary>Does nothing when there is no such file.</summary>
    void Delete(string name);

    /// <summary>Returns the names of all files in a folder and its subfolders, in ordinal order.</summary>
    IReadOnlyList<string> List(string folder);

    /// <summary>Retries writes that failed. Returns false while some content exists only in memory.</summary>
    bool Flush() => true;
}
