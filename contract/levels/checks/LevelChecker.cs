using System.Text.Json;
using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Levels.Checks;

/// <summary>
/// Tests a record by the rules of the board, whoever wrote it. Problems that are no advice mean that the level can't
/// be read, would never come to rest or can never be won: refuse it before a life is used.
/// </summary>
public static class LevelChecker
{
    /// <summary>Far more than any level needs; longer strings are not even read.</summary>
    private const int LongestString = 20_000;

    /// <summary>Advice included, which costs some trial deals.</summary>
    public static List<LevelProblem> Check(LevelDataByFNW record) => Check(record, isDealt: true);

    /// <summary>The first reason to refuse the level, or null.</summary>
    public static string? FindRefusal(LevelDataByFNW record) =>
        Check(record, isDealt: false).Find(static problem => !problem.IsAdvice)?.ToString();

    /// <summary>Reads a level that somebody wrote as one JSON object.</summary>
    /// <exception cref="ArgumentException">The file can't be read or is none, or the level can't be played.</exception>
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
        if (strings.Any(static text => text is null || text.Length > LongestString))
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
