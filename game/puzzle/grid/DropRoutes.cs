namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Turns the drop directions of a board into ways from cell to cell, once for a level.</summary>
internal static class DropRoutes
{
    public static void Build(Board board)
    {
        var connected = new HashSet<BoardCell>();
        foreach (BoardCell cell in board.Cells)
            Connect(cell, connected);
    }

    /// <summary>Once all spawners are known, those that come with spouts too.</summary>
    public static void MeasureDepths(Board board)
    {
        foreach (BoardCell cell in board.Cells)
        {
            if (cell is { isUsing: true, isGenerator: true })
                MeasureDepth(cell);
        }
    }

    /// <summary>Depth first: the order decides which straight source of a cell comes first.</summary>
    private static void Connect(BoardCell cell, HashSet<BoardCell> connected)
    {
        if (!cell.isUsing || !connected.Add(cell))
            return;

        foreach ((int column, int row) in cell.dropDirection.Ways())
        {
            if (cell.Board.getBoardCellByPos(cell.Col + column, cell.Row + row) is not { isUsing: true } target)
                continue;

            bool isDiagonal = column != 0 && row != 0;
            cell.dropToRouteVertices.addVertex(target, isDiagonal);
            target.dropFromRouteVertices.addVertex(cell, isDiagonal);
            Connect(target, connected);
        }
    }

    private static void MeasureDepth(BoardCell spawner)
    {
        int depth = 0;
        for (BoardCell? cell = spawner; cell is not null && depth <= spawner.Board.Cells.Length; cell = cell.dropToRouteVertices.topPrioirtyRouteVertex)
        {
            cell.dropToRouteVertices.maxtopdepthfromgenerator = Math.Max(cell.dropToRouteVertices.maxtopdepthfromgenerator, depth);
            depth++;
        }
    }
}
