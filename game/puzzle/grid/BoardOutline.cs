namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Draws the wooden frame around the cells where blocks stand.</summary>
internal static class BoardOutline
{
    /// <summary>From a cell's middle to the middle of the frame, which lies outside the cells.</summary>
    private const float Away = 62;

    private static readonly (int X, int Y, float Turn)[] _sides = [(-1, 0, 90), (1, 0, 90), (0, 1, 0), (0, -1, 0)];
    private static readonly (int X, int Y, float Turn)[] _corners = [(-1, 1, 0), (1, 1, -90), (-1, -1, 90), (1, -1, 180)];

    public static void Draw(Board board)
    {
        foreach (BoardCell cell in board.Cells)
        {
            if (!cell.isUsing || cell.tile is PipeTile)
                continue;

            foreach ((int x, int y, float turn) in _sides)
            {
                if (IsOpen(cell, x, y))
                    Add(cell, "SIDE", x, y, turn);
            }

            foreach ((int x, int y, float turn) in _corners)
            {
                if (IsOpen(cell, x, 0) && IsOpen(cell, 0, y) && IsOpen(cell, x, y))
                    Add(cell, "OUTCORNER", x, y, turn);
            }
        }
    }

    private static bool IsOpen(BoardCell cell, int x, int y) =>
        cell.Board.getBoardCellByPos(cell.Col + x, cell.Row + y) is not { isUsing: true, tile: not PipeTile };

    private static void Add(BoardCell cell, string clip, int x, int y, float turn)
    {
        PoolItemContainer piece = IngameObjectPoolManager.Instance.GetItem("OUTLINE");
        cell.Board.Frame.Add(piece);
        piece.Figure!.Freeze(clip, 0);
        piece.Skin.LocalPosition = new Vector3(cell.displayX + (Away * x), cell.displayY + (Away * y), 0);
        piece.Skin.LocalRotation = turn;
        GameBoardDisplayManager.Instance.Add(piece.Skin, BoardLayer.OuterEffects);
    }
}
