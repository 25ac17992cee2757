using Gildbrook.Contract.Levels;
using Gildbrook.Engine;
using Gildbrook.Engine.Logging;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Matching;
using Gildbrook.Game.Puzzle.Objects;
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

    public static PlayResult Play(LevelDataByFNW record, ulong seed)
    {
        using var app = new App(new AppOptions { Seed = seed });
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
                if (!Move(app, play))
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

    private static bool Move(App app, LevelPlay play)
    {
        List<BoardCell> specials = [.. play.Board.Cells.Where(static cell => cell is { IsUserSwappable: true, IsActivatableByDoubleClick: true })];
        if (specials.Count > 0 && app.LooksRandom.Next(3) == 0)
        {
            play.Engine.DoubleClick(specials[app.LooksRandom.Next(specials.Count)]);
            return true;
        }

        List<(BoardCell First, BoardCell Second)> moves = play.FindMoves();
        if (moves.Count == 0)
            return false;

        (BoardCell first, BoardCell second) = moves.MaxBy(move => Worth(move.First, move.Second) + app.LooksRandom.NextFloat(0, 3));
        play.Engine.Swap(first, second);
        return true;
    }

    private static float Worth(BoardCell first, BoardCell second)
    {
        if (first.block is SpecialBlockBase && second.block is SpecialBlockBase)
            return 6;

        BoardCell.ExchangeQuietly(first, second);
        float worth = Worth(BoardUtil.FindMatch(first)) + Worth(BoardUtil.FindMatch(second));
        BoardCell.ExchangeQuietly(first, second);
        return worth;
    }

    private static float Worth(MatchInfo? match)
    {
        if (match is null)
            return 0;

        float special = match.GetMatchResultType() switch
        {
            E_MATCHTYPE.NORMAL_WILD => 5,
            E_MATCHTYPE.NORMAL_BOMB => 4,
            E_MATCHTYPE.NORMAL_LINE => 3,
            E_MATCHTYPE.NROMAL_PLANE => 2,
            _ => 0,
        };
        GameState state = GameState.Instance;
        int wanted = match.getMatchingBlocks().Count(block => !state.CheckCompleteBlock(block));
        int obstacles = match.getMatchingBoardCells().Append(match.matchOrigin)
            .Sum(static cell => cell.listNearBoardCell.Count(static near => near.block?.IsObstacle == true) + (cell.tile?.layered is null ? 0 : 1));
        return special + wanted + obstacles;
    }
}
