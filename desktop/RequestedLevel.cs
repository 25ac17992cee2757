using Gildbrook.Contract.Json;
using Gildbrook.Contract.Levels;
using Gildbrook.Contract.Levels.Checks;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;

namespace Gildbrook.Desktop;

/// <summary>The level that the command line names by its number or file.</summary>
internal static class RequestedLevel
{
    /// <summary>Null when none is named. Throws an <see cref="ArgumentException"/> for one that cannot be played.</summary>
    public static LevelDataByFNW? Find(RunOptions options, string contentFolder)
    {
        if (options.LevelFile is { } file)
            return Check(Read(file), file);
        if (options.Level is not { } number)
            return null;

        return Check(LevelCatalogue.Find(new DiskFiles(contentFolder), number), $"Level {number}");
    }

    private static LevelDataByFNW? Read(string file)
    {
        try
        {
            return RecordJson.Read<LevelDataByFNW>(File.ReadAllText(file));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new ArgumentException(exception.Message, exception);
        }
    }

    private static LevelDataByFNW Check(LevelDataByFNW? level, string name) =>
        (level is null ? "there is no such level" : LevelChecker.FindRefusal(level)) is { } reason
            ? throw new ArgumentException($"{name}: {reason}")
            : level!;
}
