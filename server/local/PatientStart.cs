using Microsoft.Data.Sqlite;

namespace Gildbrook.Server.Local;

/// <summary>Opens the server of a game that may have begun on a full disk. Until then the player goes on as if offline.</summary>
public static class PatientStart
{
    private static readonly TimeSpan _pause = TimeSpan.FromSeconds(2);

    /// <param name="open">Runs on worker threads until its files can be used; another fault ends it for good.</param>
    public static async Task<GameServer> Open(Func<GameServer> open, TimeProvider clock, Action<string> log)
    {
        for (bool isFirst = true; ; isFirst = false)
        {
            try
            {
                return await Task.Run(open);
            }
            catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
            {
                if (isFirst)
                    log($"The game server can't open yet: {exception.Message}");
                await Task.Delay(_pause, clock);
            }
            catch (Exception exception)
            {
                log($"The game server can't open: {exception}");
                throw;
            }
        }
    }
}
