using Gildbrook.Engine.Storage;

namespace Gildbrook.Desktop;

/// <summary>
/// Prevents a second game from using the same player's files, since both would give their requests the same numbers.
/// The lock ends with the process, even after a crash.
/// </summary>
internal static class PlayerLock
{
    /// <summary>Returns null for runs that write nothing, and when another game holds the lock.</summary>
    public static FileStream? Take(RunOptions options, out string? refusal)
    {
        refusal = null;
        if (options.ShowsOneThing)
            return null;

        try
        {
            string folder = PlayerApp.FindDataFolder(options);
            Directory.CreateDirectory(folder);
            if (options.IsClassic && Directory.EnumerateFileSystemEntries(folder).Any())
            {
                refusal = $"--classic begins with a new player: {folder} has to be empty.";
                return null;
            }

            if (TryHold(Path.Combine(folder, "open.lock")) is not { } held)
            {
                refusal = "The game is already open.";
                return null;
            }

            // Checks that the preferences can be read. Without them the game would create a new player.
            PlayerApp.OpenPlayerFiles(options).Read(Preferences.FileName);
            return held;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            refusal = $"The game's folder can't be used: {exception.Message}";
            return null;
        }
    }

    private static FileStream? TryHold(string file)
    {
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
    }
}
