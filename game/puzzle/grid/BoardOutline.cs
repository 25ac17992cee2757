namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Draws the wooden frame around the cells where blocks stand, and their shadow on the room.</summary>
internal static class BoardOutline
{
    /// <summary>From a cell's middle to the middle of the frame, which lies outside the cells.</summary>
    private const float Away = 62;

    /// <summary>The same where the frame runs inside the cell's width.</summary>
    private const float Within = 38;

    /// <summary>Effects and the marks of ways out lie before the frame.</summary>
    private const float SideDepth = 2;
    private const float CornerDepth = 1;

    /// <summary>The light comes from above.</summary>
    private const float ShadowDrop = 34;

    private static readonly (int X, int Y, float Turn)[] _sides = [(-1, 0, 90), (1, 0, -90), (0, 1, 0), (0, -1, 180)];
    private static readonly (int X, int Y, float Turn)[] _corners = [(-1, 1, 0), (1, 1, -90), (-1, -1, 90), (1, -1, 180)];

    /// <summary>Where the frame turns inwards: above or below a cell, at the side where the next row goes on.</summary>
    private static readonly (int X, int Y, float Turn)[] _innerCorners = [(1, 1, 0), (-1, 1, -90), (-1, -1, 180), (1, -1, 90)];

    public static void Draw(Board board)
    {
        foreach (BoardCell cell in board.Cells)
        {
            if (!cell.isUsing || cell.tile is PipeTile)
                continue;

            if (IsAtEdge(cell))
                AddShadow(cell);
            foreach ((int x, int y, float turn) in _sides)
            {
                if (IsOpen(cell, x, y))
                    Add(cell, "SIDE", Away * x, Away * y, turn);
            }

            foreach ((int x, int y, float turn) in _corners)
            {
                if (IsOpen(cell, x, 0) && IsOpen(cell, 0, y) && IsOpen(cell, x, y))
                    Add(cell, "OUTCORNER", Away * x, Away * y, turn);
            }

            foreach ((int x, int y, float turn) in _innerCorners)
            {
                if (IsOpen(cell, 0, y) && !IsOpen(cell, x, y))
                    Add(cell, "INCORNER", Within * x, Away * y, turn);
            }
        }
    }

    private static bool IsOpen(BoardCell cell, int x, int y) =>
        cell.Board.getBoardCellByPos(cell.Col + x, cell.Row + y) is not { isUsing: true, tile: not PipeTile };

    /// <summary>Tiles let nothing through: amid others even a shaking board hides what lies below.</summary>
    private static bool IsAtEdge(BoardCell cell)
    {
        for (int x = -1; x <= 1; x++)
        {
            for (int y = -1; y <= 1; y++)
            {
                if (IsOpen(cell, x, y))
                    return true;
            }
        }

        return false;
    }

    /// <summary>
    /// The shadows of neighbours add up to an even one. PERF: it covers more than the board, so a shake that moved it
    /// would paint all of it anew in each picture.
    /// </summary>
    private static void AddShadow(BoardCell cell)
    {
        PoolItemContainer piece = Take(cell, "SHADOW");
        piece.Skin.LocalPosition = GameEngineConfig.BoardRest + new Vector3(cell.displayX, cell.displayY - ShadowDrop, 0);
        GameBoardDisplayManager.Instance.AddToGround(piece.Skin);
    }

    private static void Add(BoardCell cell, string clip, float x, float y, float turn)
    {
        PoolItemContainer piece = Take(cell, clip);
        piece.Skin.LocalPosition = new Vector3(cell.displayX + x, cell.displayY + y, clip == "SIDE" ? SideDepth : CornerDepth);
        piece.Skin.LocalRotation = turn;
        GameBoardDisplayManager.Instance.Add(piece.Skin, BoardLayer.OuterEffects);
    }

    private static PoolItemContainer Take(BoardCell cell, string clip)
    {
        PoolItemContainer piece = IngameObjectPoolManager.Instance.GetItem("OUTLINE");
        cell.Board.Frame.Add(piece);
        piece.Figure!.Freeze(clip, 0);
        return piece;
    }
}
