using System.Text.Json;
using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Levels.Checks;

/// <summary>
/// Checks a level by the rules of the board. A problem that is not advice means that the level can't be read, would
/// never come to rest or can't be won. Such a level must be refused before the player uses a life.
/// </summary>
public static class LevelChecker
{
    /// <summary>Max length of a level string. Far more than any level needs.</summary>
    private const int MaxStringLength = 20_000;

    /// <summary>Returns all problems, including advice. This is slower, because it fills some trial boards.</summary>
    public static List<LevelProblem> Check(LevelDataByFNW record) => Check(record, isDealt: true);

    /// <summary>Returns the first reason to refuse the level, or null.</summary>
    public static string? FindRefusal(LevelDataByFNW record) =>
        Check(record, isDealt: false).Find(static problem => !problem.IsAdvice)?.ToString();

    /// <summary>Reads a level from one JSON object.</summary>
    /// <exception cref="ArgumentException">The text is not a level, or the level can't be played.</exception>
    public static LevelDataByFNW ReadFile(string file)
    {
        try
        {
            return Read(File.ReadAllText(file));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or LevelFormatException)
        {
            throw new ArgumentException($"{file}: {exception.Message}", exception);
        }
    }

    private static LevelDataByFNW Read(string text)
    {
        LevelDataByFNW level;
        try
        {
            level = RecordJson.Read<LevelDataByFNW>(text) ?? throw new LevelFormatException("the text is empty");
        }
        catch (JsonException exception)
        {
            throw new LevelFormatException($"the text is no level: {exception.Message}");
        }

        return FindRefusal(level) is { } reason ? throw new LevelFormatException(reason) : level;
    }

    private static List<LevelProblem> Check(LevelDataByFNW record, bool isDealt)
    {
        string[] strings = [record.drop_data, record.board_data, record.clear_condition, record.system_data, record.mission_data];
        if (strings.Any(static text => text is null || text.Length > MaxStringLength))
            return [new LevelProblem("a level string is missing or too long")];

        try
        {
            var level = new LevelView(record);
            List<LevelProblem> problems = [.. FlowRules.Check(level), .. PieceRules.Check(level), .. GoalRules.Check(level)];
            return problems.Count > 0 || !isDealt ? problems : [.. DealRules.Check(level)];
        }
        catch (LevelFormatException exception)
        {
            return [new LevelProblem(exception.Message)];
        }
    }
}
