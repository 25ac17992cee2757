using Gildbrook.Engine.Chance;

namespace Gildbrook.Game.Puzzle.Play;

/// <summary>Chooses moves as a fair player would.</summary>
public static class MoveChooser
{
    /// <summary>How much better a move may be and still be overlooked, in cells hit.</summary>
    private const float Carelessness = 3;

    /// <summary>Makes one move by chance, with a liking for goals and specials. False when there is none.</summary>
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

    /// <summary>A tool on any cell that it can hit. Null when there is none.</summary>
    public static PlayerMove? ChooseStrike(Board board, RandomStream chance)
    {
        PlayerAct tool = chance.Next(2) == 0 ? PlayerAct.Hammer : PlayerAct.CrossHammer;
        BoardCell[] cells = [.. board.Cells.Where(cell => tool == PlayerAct.Hammer ? cell.IsSingleHammerAble : cell.IsCrossHammerAble)];
        return cells.Length > 0 ? new PlayerMove(tool, cells[chance.Next(cells.Length)]) : null;
    }

    /// <summary>Every pair of neighbours that may be swapped with an effect.</summary>
    public static List<(BoardCell First, BoardCell Second)> FindMoves(Board board)
    {
        var colors = new ColorGrid(board);
        var moves = new List<(BoardCell, BoardCell)>();
        foreach (BoardCell cell in board.Cells)
        {
            if (cell is not { IsTileOccupiable: true, IsUserSwappable: true })
                continue;

            foreach (BoardCell near in cell.listNearBoardCell)
            {
                bool isNew = near.Col > cell.Col || near.Row > cell.Row || near.block is null;
                if (isNew && near.CanTakePartInSwap && HasEffect(cell, near, colors))
                    moves.Add((cell, near));
            }
        }

        return moves;
    }

    private static bool HasEffect(BoardCell first, BoardCell second, ColorGrid colors) =>
        (first.block is SpecialBlockBase && second.block is SpecialBlockBase) || BoardUtil.HasEffect(first, second, colors);
}
