using Gildbrook.Engine.Storage;

namespace Gildbrook.Desktop;

/// <summary>
/// Keeps a second game away from a player's files, where both would give their calls the same numbers. It ends with the
/// process, however that ends.
/// </summary>
internal static class PlayerLock
{
    /// <summary>Nothing to hold for runs that write nothing.</summary>
    public static FileStream? Take(RunOptions options, out string? refusal)
    {
        refusal = null;
        if (options.ShowsOneThing)
            return null;

        string folder = PlayerApp.FindDataFolder(options);
        try
        {
            Directory.CreateDirectory(folder);
            if (options.IsClassic && Directory.EnumerateFileSystemEntries(folder).Any())
            {
                refusal = $"--classic begins with a new player: {folder} has to be empty.";
                return null;
            }

            var held = new FileStream(Path.Combine(folder, "open.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            // The one file without which the game would take its player for another.
            PlayerApp.OpenPlayerFiles(options).Read(Preferences.FileName);
            return held;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            refusal = $"The game is already open, or its folder can't be used: {exception.Message}";
            return null;
        }
    }
}
