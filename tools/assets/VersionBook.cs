using Gildbrook.Contract.Assets;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Json;

namespace Gildbrook.Tools.Assets;

/// <summary>
/// Assigns content a higher version whenever it has changed. Versions are minutes since 2026, so that they also
/// increase when another computer builds.
/// </summary>
internal sealed class VersionBook(string file)
{
    private static readonly DateTime _start = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly VersionRecords _records = File.Exists(file) ? RecordJson.Read<VersionRecords>(File.ReadAllText(file)) ?? new() : new();

    /// <summary>The versions sent to the game and its server.</summary>
    public ContentVersions Numbers { get; } = new();

    public int Find(string name, ReadOnlySpan<byte> content)
    {
        string hash = ContentHash.Of(content);
        if (_records.versions.Find(record => record.name == name) is not { } record)
            _records.versions.Add(record = new VersionRecord { name = name });
        if (record.hash != hash)
            (record.hash, record.version) = (hash, Math.Max((int)(DateTime.UtcNow - _start).TotalMinutes, record.version + 1));
        return record.version;
    }

    /// <summary>Returns the version of all files below a folder.</summary>
    public int FindFolder(string name, string folder)
    {
        IEnumerable<string> files = Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            : [];
        return Find(
            name,
            System.Text.Encoding.UTF8.GetBytes(
                string.Join('\n', files.Select(static file => Path.GetFileName(file) + ContentHash.Of(File.ReadAllBytes(file))))));
    }

    public void Save() => File.WriteAllText(file, RecordJson.Write(_records));

    private sealed class VersionRecords
    {
        public List<VersionRecord> versions = [];
    }

    private sealed class VersionRecord
    {
        public string name = "";
        public string hash = "";
        public int version;
    }
}
