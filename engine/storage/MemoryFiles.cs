namespace Gildbrook.Engine.Storage;

public sealed class MemoryFiles : IFileStore
{
    private readonly SortedDictionary<string, byte[]> _files = new(StringComparer.Ordinal);

    public byte[]? Read(string name) => _files.GetValueOrDefault(FileNames.Checked(name))?.ToArray();

    public void Write(string name, ReadOnlySpan<byte> content) => _files[FileNames.Checked(name)] = content.ToArray();

    public void Append(string name, ReadOnlySpan<byte> content) => Write(name, [.. Read(name) ?? [], .. content]);

    public long Length(string name) => _files.GetValueOrDefault(FileNames.Checked(name))?.Length ?? 0;

    public bool Exists(string name) => _files.ContainsKey(FileNames.Checked(name));

    public void Move(string name, string newName)
    {
        if (!_files.Remove(FileNames.Checked(name), out byte[]? content))
            throw new FileNotFoundException($"There is no file {name}.");
        _files[FileNames.Checked(newName)] = content;
    }

    public void Delete(string name) => _files.Remove(FileNames.Checked(name));

    public IReadOnlyList<string> List(string folder) =>
        [.. _files.Keys.Where(name => folder.Length == 0 || name.StartsWith(folder + "/", StringComparison.Ordinal))];
}
