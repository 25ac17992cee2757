using System.Globalization;

namespace Gildbrook.Engine.Storage;

/// <summary>
/// What servers have sent, kept for later runs. A file is written aside and moved into place once it has proved sound, and only
/// then does its older version go. Requests for the same file share one download.
/// </summary>
public sealed class DownloadStore
{
    /// <summary>Real time without a byte after which a download counts as broken off.</summary>
    private const double IdleSeconds = 15;

    private readonly App _app;
    private readonly IFileStore _files;
    private readonly Dictionary<string, List<Listener>> _running = [];

    internal DownloadStore(App app)
    {
        _app = app;
        _files = app.Options.CacheFiles;
    }

    /// <summary>Whether this very version is here. It may still prove damaged.</summary>
    public bool Has(Download what) => what.IsNamedPlainly && _files.Exists(what.File);

    /// <summary>Null when this version is not here, or is damaged: then it has been deleted.</summary>
    public byte[]? Read(Download what)
    {
        if (!what.IsNamedPlainly || _files.Read(what.File) is not { } content)
            return null;
        if (Passes(what.IsSound, content))
            return content;

        Forget(what);
        return null;
    }

    /// <summary>Deletes a damaged file, so that it is fetched again.</summary>
    public void Forget(Download what)
    {
        _app.Log.Warning($"{what.File} is damaged and will be fetched again.");
        Delete(what.File);
    }

    /// <summary>Begins to read a file that is here.</summary>
    public Stream Open(Download what) => _files.OpenRead(what.File);

    /// <summary>The other versions of the file that are here, for the time until the right one has come.</summary>
    public IEnumerable<Download> FindOthers(Download what) =>
        _files.List(what.Folder)
            .Select(file => file.Split('/'))
            .Where(parts => parts.Length == 3 && parts[2] == what.Name && parts[1] != what.Version)
            .Select(parts => what with { Version = parts[1] });

    /// <summary>The content of such another version; null without any.</summary>
    /// <param name="isWelcome">Any is by default.</param>
    public byte[]? ReadOther(Download what, Func<Download, bool>? isWelcome = null) =>
        FindOthers(what).Where(other => isWelcome?.Invoke(other) != false).Select(Read).FirstOrDefault(static content => content is not null);

    /// <summary>Deletes what nobody will ask for again: all files of a folder whose version is below each of these.</summary>
    public void DeleteOlder(string folder, IReadOnlyCollection<int> versions)
    {
        foreach (string file in _files.List(folder))
        {
            if (file.Split('/') is [_, var number, _] && int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out int version) && version < versions.Min())
                Delete(file);
        }
    }

    /// <summary>Deletes all other versions of the file.</summary>
    public void DeleteOthers(Download what)
    {
        foreach (Download old in FindOthers(what).ToArray())
            Delete(old.File);
    }

    /// <summary>Fetches the file even if it is here.</summary>
    /// <param name="onProgress">A share from 0 to 1, at most once a tick.</param>
    /// <param name="onEnd">Runs in a later tick.</param>
    public void Fetch(Download what, Action<float>? onProgress, Action<DownloadEnd> onEnd)
    {
        if (!what.IsNamedPlainly)
        {
            _app.Log.Error($"Not fetched, for its name is no file name: {what.File}");
            _app.Post(() => onEnd(DownloadEnd.Refused));
            return;
        }

        var listener = new Listener(onProgress, onEnd);
        if (_running.TryGetValue(what.File, out List<Listener>? listeners))
        {
            listeners.Add(listener);
            return;
        }

        _running[what.File] = listeners = [listener];
        DownloadEnd end = DownloadEnd.NoAnswer;
        _app.Web.Download(
            what.Address,
            IdleSeconds,
            share => Tell(listeners, share),
            content => end = Keep(what, content),
            reply => End(what, reply.HasAnswer && !reply.IsSuccess ? DownloadEnd.Refused : end));
    }

    /// <summary>Damaged files make checks fail in all kinds of ways.</summary>
    private static bool Passes(Func<byte[], bool> check, byte[] content)
    {
        try
        {
            return check(content);
        }
        catch (Exception)
        {
            return false;
        }
    }

    private static void Tell(List<Listener> listeners, float share)
    {
        for (int i = 0; i < listeners.Count; i++)
            listeners[i].OnProgress?.Invoke(share);
    }

    /// <summary>Off the app's thread: a room takes longer to write than a picture may take to draw.</summary>
    private DownloadEnd Keep(Download what, byte[] content)
    {
        if (!Passes(what.IsSound, content) || !Passes(what.IsUsable, content))
            return DownloadEnd.Damaged;

        try
        {
            _files.Write(what.File, content);
            return DownloadEnd.Kept;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return DownloadEnd.NoRoom;
        }
    }

    private void End(Download what, DownloadEnd end)
    {
        if (end == DownloadEnd.Kept)
            DeleteOthers(what);
        else
            _app.Log.Warning($"{what.Address} did not arrive: {end}");

        _running.Remove(what.File, out List<Listener>? listeners);
        foreach (Listener listener in listeners!)
        {
            try
            {
                listener.OnEnd(end);
            }
            catch (Exception exception)
            {
                _app.Log.Exception(exception);
            }
        }
    }

    private void Delete(string file)
    {
        try
        {
            _files.Delete(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _app.Log.Warning($"{file} stays: {exception.Message}");
        }
    }

    private readonly record struct Listener(Action<float>? OnProgress, Action<DownloadEnd> OnEnd);
}
