using Gildbrook.Engine.Storage;

namespace Gildbrook.Game.Tests.Data;

/// <summary>Files that another program may lock.</summary>
internal sealed class HeldFiles(IFileStore files) : IFileStore
{
    public bool IsHeld { get; set; } = true;

    /// <summary>Whether files can be read, but neither moved nor replaced.</summary>
    public bool IsPinned { get; init; }

    /// <summary>Whether files can be read, but not written.</summary>
    public bool IsFull { get; set; }

    public byte[]? Read(string name) => IsHeld && files.Exists(name) ? throw new IOException($"Somebody holds {name}.") : files.Read(name);

    public void Write(string name, ReadOnlySpan<byte> content)
    {
        CheckMove(name);
        files.Write(name, content);
    }

    public void Append(string name, ReadOnlySpan<byte> content) => files.Append(name, content);

    public long Length(string name) => files.Length(name);

    public bool Exists(string name) => files.Exists(name);

    public void Move(string name, string newName)
    {
        CheckMove(name);
        files.Move(name, newName);
    }

    public void Delete(string name)
    {
        if (IsPinned && files.Exists(name))
            throw new IOException($"Somebody reads {name}.");
        files.Delete(name);
    }

    public IReadOnlyList<string> List(string folder) => files.List(folder);

    private void CheckMove(string name)
    {
        if (IsFull)
            throw new IOException("No space left on device");
        if (IsPinned && files.Exists(name))
            throw new IOException($"Somebody reads {name}.");
    }
}
