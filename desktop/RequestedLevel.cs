using Gildbrook.Contract.Levels;
using Gildbrook.Contract.Levels.Checks;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;

namespace Gildbrook.Desktop;

/// <summary>Finds the level given on the command line by its number or file.</summary>
internal static class RequestedLevel
{
    /// <summary>
    /// Returns null when no level is given. Throws an <see cref="ArgumentException"/> for one that can't be played.
    /// </summary>
    public static LevelDataByFNW? Find(RunOptions options, string contentFolder)
    {
        if (options.LevelFile is { } file)
            return LevelChecker.ReadFile(file);
        if (options.Level is not { } number)
            return null;

        LevelDataByFNW? level = LevelCatalogue.Find(new DiskFiles(contentFolder), number);
        return (level is null ? "there is no such level" : LevelChecker.FindRefusal(level)) is { } reason
            ? throw new ArgumentException($"Level {number}: {reason}")
            : level;
    }
}
