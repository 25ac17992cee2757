using System.Text.Json;
using Gildbrook.Contract.Content;

namespace Gildbrook.Server.Content;

/// <summary>
/// The folder that the asset build makes for the server. A later output may be copied over it at any time, its versions last: then
/// players get the new rooms, levels and tables with their next login.
/// </summary>
public sealed class ServedFolder
{
    private readonly string _folder;
    private readonly string? _package;
    private readonly string _versions;
    private readonly Action<string> _log;
    private DateTime _openedVersion;

    /// <param name="package">The folder of what ships with the game, for the bundles that a published program holds only there.</param>
    public ServedFolder(string folder, Action<string> log, string? package = null)
    {
        _folder = folder;
        _package = package;
        _versions = Path.Combine(folder, GameContent.VersionsFile);
        _log = log;
        Files = new ContentFiles(folder, package);
        _openedVersion = File.GetLastWriteTimeUtc(_versions);
        Content = GameContent.Open(folder, package, log);
    }

    public ContentFiles Files { get; }

    public GameContent Content { get; private set; }

    /// <summary>Whether there is other content than before. The old stays while the new can't be read; damaged content is not tried again.</summary>
    public bool Refresh()
    {
        DateTime version = File.GetLastWriteTimeUtc(_versions);
        if (version == _openedVersion)
            return false;

        _openedVersion = version;
        try
        {
            Content = GameContent.Open(_folder, _package, _log);
            return true;
        }
        catch (Exception exception) when (exception is InvalidDataException or JsonException)
        {
            _log($"New content is damaged, the old stays: {exception.Message}");
            return false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _openedVersion = default;
            _log($"New content can't be read yet: {exception.Message}");
            return false;
        }
    }
}
