using Gildbrook.Engine.Chance;

namespace Gildbrook.Game.Puzzle.Play;

/// <summary>Chooses moves like an average player.</summary>
public static class MoveChooser
{
    /// <summary>Difference in value, in cells hit, up to which a better move may be overlooked.</summary>
    private const float Carelessness = 3;

    /// <summary>Makes a random move, preferring goals and specials. Returns false when there is none.</summary>
    public static bool Play(GameEngine engine, RandomStream chance) => Choose(engine.Board!, chance)?.Make(engine) == true;

    public static PlayerMove? Choose(Board board, RandomStream chance)
    {
        var judge = new MoveJudge(board);
        float best = 0;
        PlayerMove? move = null;
        foreach ((BoardCell first, BoardCell second) in FindMoves(board))
            Consider(judge.JudgeSwap(first, second), new PlayerMove(PlayerAct.Swap, first, second));
        foreach (BoardCell cell in board.Cells)
        {
            if (cell is { IsUserSwappable: true, IsActivatableByDoubleClick: true })
                Consider(judge.JudgeSpecial(cell), new PlayerMove(PlayerAct.Click, cell));
        }

        return move;

        void Consider(float worth, PlayerMove possible)
        {
            worth += chance.NextFloat(0, Carelessness);
            if (move is not null && worth <= best)
                return;

            best = worth;
            move = possible;
        }
    }

    /// <summary>Returns a tool and a cell that it can hit, or null when there is none.</summary>
    public static PlayerMove? ChooseStrike(Board board, RandomStream chance)
    {
        PlayerAct tool = chance.Next(2) == 0 ? PlayerAct.Hammer : PlayerAct.CrossHammer;
        BoardCell[] cells = [.. board.Cells.Where(cell => tool == PlayerAct.Hammer ? cell.IsSingleHammerAble : cell.IsCrossHammerAble)];
        return cells.Length > 0 ? new PlayerMove(tool, cells[chance.Next(cells.Length)]) : null;
    }

    /// <summary>Returns all pairs of neighbours whose swap has an effect.</summary>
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
                if (isNew && near.CanTakePartInSwap && HasEffect(cell, near))
                    moves.Add((cell, near));
            }
        }

        return moves;
    }

    private static bool HasEffect(BoardCell first, BoardCell second) =>
        (first.block is SpecialBlockBase && second.block is SpecialBlockBase) || BoardUtil.HasEffect(first, second);
}
