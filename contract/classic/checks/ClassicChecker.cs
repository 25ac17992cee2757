using Gildbrook.Contract.Levels;
using Gildbrook.Contract.Levels.Checks;

namespace Gildbrook.Contract.Classic.Checks;

/// <summary>
/// Checks a level of the classic board. A problem that is not advice means that the level can't be read, would never
/// come to rest or can't be won. Such a level must be refused.
/// </summary>
public static class ClassicChecker
{
    /// <summary>Max length of a level string. Far more than any level needs.</summary>
    private const int MaxStringLength = 10_000;

    public static List<LevelProblem> Check(LevelData record)
    {
        string[] strings =
        [
            record.tile, record.tile_cover_data, record.block_data, record.block_cover_data, record.drop_block_data,
            record.drop_rate, record.goal_data, record.general_generator,
        ];
        if (strings.Any(static text => text is null || text.Length > MaxStringLength))
            return [new LevelProblem("a level string is missing or too long")];

        try
        {
            var level = new ClassicView(record);
            List<LevelProblem> problems = [.. level.Read().Select(static text => new LevelProblem(text))];
            if (problems.Count > 0)
                return problems;

            problems = [.. PieceRules.Check(level), .. FlowRules.Check(level), .. ModeRules.Check(level), .. GoalRules.Check(level)];
            return problems.Exists(static problem => !problem.IsAdvice) ? problems : [.. problems, .. DealRules.Check(level)];
        }
        catch (LevelFormatException exception)
        {
            return [new LevelProblem(exception.Message)];
        }
    }

    /// <summary>Returns the first reason to refuse the level, or null.</summary>
    public static string? FindRefusal(LevelData record) =>
        Check(record).Find(static problem => !problem.IsAdvice)?.ToString();
}
