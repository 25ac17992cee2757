namespace Gildbrook.Engine.Storage;

/// <summary>
/// One folder of files. Names are relative, with "/" between folders; a name that would leave the folder is
/// refused with an <see cref="ArgumentException"/>.
/// </summary>
public interface IFileStore
{
    /// <summary>The whole content, or null when there is no such file.</summary>
    byte[]? Read(string name);

    /// <summary>Begins to read a file; a <see cref="FileNotFoundException"/> when there is none.</summary>
    Stream OpenRead(string name) => new MemoryStream(Read(name) ?? throw new FileNotFoundException($"There is no file {name}."), writable: false);

    /// <summary>Replaces the whole file or, when that fails, leaves the old one as it was.</summary>
    void Write(string name, ReadOnlySpan<byte> content);

    void Append(string name, ReadOnlySpan<byte> content);

    /// <summary>In bytes; 0 when there is no such file.</summary>
    long Length(string name);

    bool Exists(string name);

    /// <summary>Replaces a file that already has the new name; a <see cref="FileNotFoundException"/> when there is none to move.</summary>
    void Move(string name, string newName);

    /// <summary>Does nothing when there is no such file.</summary>
    void Delete(string name);

    /// <summary>Names of all files in a folder and below it, in ordinal order.</summary>
    IReadOnlyList<string> List(string folder);

    /// <summary>Tries again what could not be written. False while something of it is in memory alone.</summary>
    bool Flush() => true;
}
