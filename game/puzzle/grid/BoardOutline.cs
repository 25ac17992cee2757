namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Draws the wooden frame around the cells where blocks stand, and their shadow on the room.</summary>
internal static class BoardOutline
{
    /// <summary>Effects and the marks of ways out lie before the frame.</summary>
    private const float SideDepth = 2;
    private const float CornerDepth = 1;

    /// <summary>The light comes from above.</summary>
    private const float ShadowDrop = 34;

    public static void Draw(Board board)
    {
        foreach (BoardCell cell in board.Cells)
        {
            if (!cell.isUsing || cell.tile is PipeTile)
                continue;

            if (IsAtEdge(cell))
                AddShadow(cell);
            foreach (FramePiece piece in FramePiece.Around((x, y) => IsOpen(cell, x, y)))
                Add(cell, piece);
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

    private static void Add(BoardCell cell, FramePiece part)
    {
        PoolItemContainer piece = Take(cell, part.Clip);
        Vector2 place = cell.DisplayPosition + (part.Place * GameEngineConfig.BOARDCELL_WIDTH);
        piece.Skin.LocalPosition = new Vector3(place, part.Clip == "SIDE" ? SideDepth : CornerDepth);
        piece.Skin.LocalRotation = part.Turn;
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
