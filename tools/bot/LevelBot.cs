using Gildbrook.Contract.Levels;
using Gildbrook.Engine;
using Gildbrook.Engine.Logging;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.State;

namespace Gildbrook.Tools.Bot;

/// <param name="LongestRest">Game seconds from a move to the next turn, at most.</param>
/// <param name="Problem">Null when all went well.</param>
internal readonly record struct PlayResult(ulong Seed, bool IsWon, int Moves, int MovesLeft, float LongestRest, string? Problem);

/// <summary>Plays one level by chance, with a liking for goals and specials.</summary>
internal static class LevelBot
{
    private const float LongestRest = 30;

    /// <summary>Errors in what is only seen count too.</summary>
    private const ulong WatchedSeed = 1;

    public static PlayResult Play(LevelDataByFNW record, ulong seed)
    {
        using var app = new App(new AppOptions { Seed = seed, HasAudience = seed == WatchedSeed });
        string? error = null;
        app.Log.Written += entry => error ??= entry.Kind is LogKind.Log or LogKind.Warning ? null : $"{entry.Message} {entry.StackTrace}";
        var level = new GameLevelData();
        level.ParseTempData(record);
        int moves = 0;
        float longest = 0;
        try
        {
            var play = new LevelPlay(app, level);
            while (true)
            {
                if (play.Settle(LongestRest) is not { } rest)
                    return Fail(error ?? "the board does not rest");

                longest = Math.Max(longest, rest);
                if (error is not null)
                    return Fail(error);
                if (play.HasEnded)
                    return new PlayResult(seed, play.IsWon, moves, GameState.Instance.CurrentMove, longest, null);
                if (play.FindFault() is { } fault)
                    return Fail(fault);
                if (!MoveChooser.Play(play.Engine, app.LooksRandom))
                    return Fail("there is no move");
                moves++;
            }
        }
        catch (Exception exception)
        {
            return Fail(exception.ToString());
        }

        PlayResult Fail(string problem) => new(seed, false, moves, 0, longest, problem);
    }
}
