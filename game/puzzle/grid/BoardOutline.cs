namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Draws the wooden frame around the tiles, and their shadow on the background.</summary>
internal static class BoardOutline
{
    /// <summary>Depth of the frame. Effects and the marks of exits are in front of it.</summary>
    private const float SideDepth = 2;
    private const float CornerDepth = 1;

    /// <summary>Distance by which the shadow is lower than the board.</summary>
    private const float ShadowDrop = 34;

    public static void Draw(Board board)
    {
        foreach (BoardCell cell in board.Cells)
        {
            if (!IsInside(cell))
                continue;

            if (IsAtEdge(cell))
                AddShadow(cell);
            foreach (FramePiece piece in FramePiece.Around((x, y) => IsOpen(cell, x, y)))
                Add(cell, piece);
        }
    }

    /// <summary>Whether the frame goes around the cell.</summary>
    public static bool IsInside(BoardCell? cell) => cell is { isUsing: true, tile: not PipeTile };

    private static bool IsOpen(BoardCell cell, int x, int y) => !IsInside(cell.Board.getBoardCellByPos(cell.Col + x, cell.Row + y));

    /// <summary>Whether a cell needs a shadow. Between other tiles, the shadow is hidden even while the board shakes.</summary>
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
    /// Adds the shadow of a cell. Those of neighbours combine to an even one. PERF: the shadow covers more than the
    /// board. If it moved with a shake, all of it would be painted again in each frame.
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
        piece.Skin.LocalPosition = new Vector3(place, part.IsCorner ? CornerDepth : SideDepth);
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
