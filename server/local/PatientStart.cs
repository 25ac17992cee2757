using Microsoft.Data.Sqlite;

namespace Gildbrook.Server.Local;

/// <summary>
/// Opens the server of a game that may have started on a full disk. After a first failure the game continues as if
/// offline, until the server has opened.
/// </summary>
public sealed class PatientStart
{
    private static readonly TimeSpan _pause = TimeSpan.FromSeconds(2);

    private readonly Func<GameServer> _open;
    private readonly TimeProvider _clock;
    private readonly Action<string> _log;
    private volatile Task<GameServer> _server;

    /// <param name="open">
    /// Opens the server. Called again, on worker threads, while its files can't be used. Any other exception ends the
    /// attempts.
    /// </param>
    public PatientStart(Func<GameServer> open, TimeProvider clock, Action<string> log)
    {
        (_open, _clock, _log) = (open, clock, log);
        _server = Task.Run(open);
        End = TryAgain();
    }

    /// <summary>The latest result: still opening, open, or failed for now.</summary>
    public Task<GameServer> Server => _server;

    /// <summary>Completes when the server is open or has failed permanently.</summary>
    public Task End { get; }

    private async Task TryAgain()
    {
        for (Task<GameServer> next = _server; ; next = Task.Run(_open))
        {
            try
            {
                await next;
                _server = next;
                return;
            }
            catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
            {
                if (next == _server)
                    _log($"The game server can't open yet: {exception.Message}");
                await Task.Delay(_pause, _clock);
            }
            catch (Exception exception)
            {
                _log($"The game server can't open: {(exception is InvalidDataException ? exception.Message : exception)}");
                return;
            }
        }
    }
}
