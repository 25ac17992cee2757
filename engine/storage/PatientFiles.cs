namespace Gildbrook.Engine.Storage;

/// <summary>
/// Keeps content that could not be written, for example on a full disk, and writes it as soon as possible. Can be used
/// from any thread.
/// </summary>
/// <param name="pause">
/// Waits a moment while another program, such as a virus scanner, blocks a file. If null, <see cref="Flush"/> tries
/// only once.
/// </param>
public sealed class PatientFiles(IFileStore files, Action? pause = null) : IFileStore
{
    private const int MaxPausesToFlush = 20;

    private readonly Lock _lock = new();
    private readonly Dictionary<string, byte[]> _refused = [];

    /// <summary>Returns what was written last, even if it isn't on the disk yet.</summary>
    public byte[]? Read(string name)
    {
        lock (_lock)
        {
            if (_refused.TryGetValue(name, out byte[]? content))
                return [.. content];
        }

        return files.Read(name);
    }

    public Stream OpenRead(string name) => files.OpenRead(name);

    public void Write(string name, ReadOnlySpan<byte> content)
    {
        lock (_lock)
        {
            _refused.Remove(name);
            try
            {
                files.Write(name, content);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                _refused[name] = content.ToArray();
                throw;
            }

            TryFlush();
        }
    }

    public void Append(string name, ReadOnlySpan<byte> content) => files.Append(name, content);

    public long Length(string name) => files.Length(name);

    public bool Exists(string name)
    {
        lock (_lock)
            return _refused.ContainsKey(name) || files.Exists(name);
    }

    public void Move(string name, string newName) => files.Move(name, newName);

    public void Delete(string name)
    {
        lock (_lock)
            _refused.Remove(name);
        files.Delete(name);
    }

    public IReadOnlyList<string> List(string folder) => files.List(folder);

    public bool Flush()
    {
        for (int pauses = 0; !TryFlush(); pauses++)
        {
            if (pause is null || pauses == MaxPausesToFlush)
                return false;
            pause();
        }

        return true;
    }

    private bool TryFlush()
    {
        lock (_lock)
        {
            foreach ((string name, byte[] content) in _refused)
            {
                try
                {
                    files.Write(name, content);
                    _refused.Remove(name);
                }
                catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
                {
                    return false;
                }
            }

            return true;
        }
    }
}
