using Gildbrook.Engine.Chance;

namespace Gildbrook.Game.Puzzle.Play;

/// <summary>Chooses moves as a fair player would.</summary>
public static class MoveChooser
{
    /// <summary>Makes one move by chance, with a liking for goals and specials. False when there is none.</summary>
    public static bool Play(GameEngine engine, RandomStream chance)
    {
        List<BoardCell> specials = [.. engine.Board!.Cells.Where(static cell => cell is { IsUserSwappable: true, IsActivatableByDoubleClick: true })];
        if (specials.Count > 0 && chance.Next(3) == 0)
        {
            engine.DoubleClick(specials[chance.Next(specials.Count)]);
            return true;
        }

        List<(BoardCell First, BoardCell Second)> moves = FindMoves(engine.Board!);
        if (moves.Count == 0)
            return false;

        (BoardCell first, BoardCell second) = moves.MaxBy(move => Worth(move.First, move.Second) + chance.NextFloat(0, 3));
        engine.Swap(first, second);
        return true;
    }

    /// <summary>Every pair of neighbours that may be swapped with an effect.</summary>
    public static List<(BoardCell First, BoardCell Second)> FindMoves(Board board)
    {
        var moves = new List<(BoardCell, BoardCell)>();
        foreach (BoardCell cell in board.Cells)
        {
            if (cell is not { IsTileOccupiable: true, IsUserSwappable: true })
                continue;

            foreach (BoardCell near in cell.listNearBoardCell)
            {
                bool isNew = near.Col > cell.Col || near.Row > cell.Row || near.block is null;
                if (isNew && near.IsTileOccupiable && (near.block is null || near.IsUserSwappable) && CanSwap(cell, near))
                    moves.Add((cell, near));
            }
        }

        return moves;
    }

    private static bool CanSwap(BoardCell first, BoardCell second) =>
        (first.block is SpecialBlockBase && second.block is SpecialBlockBase) || BoardUtil.CheckSwapPossible(first, second);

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
