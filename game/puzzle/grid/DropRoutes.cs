namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Connects the cells of a board by their drop directions, once per level.</summary>
internal static class DropRoutes
{
    public static void Build(Board board)
    {
        var connected = new HashSet<BoardCell>();
        foreach (BoardCell cell in board.Cells)
            Connect(cell, connected);
    }

    /// <summary>
    /// Measures the distance of each cell from its spawner. Call it when all spawners are known, including those of
    /// spouts.
    /// </summary>
    public static void MeasureDepths(Board board)
    {
        foreach (BoardCell cell in board.Cells)
        {
            if (cell is { isUsing: true, isGenerator: true })
                MeasureDepth(cell);
        }
    }

    /// <summary>Connects the cells depth first. The order decides which straight source of a cell is preferred.</summary>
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
        BoardCell? cell = spawner;
        for (int depth = 0; cell is not null && depth <= spawner.Board.Cells.Length; depth++)
        {
            BoardCellRouteVertices route = cell.dropToRouteVertices;
            route.maxtopdepthfromgenerator = Math.Max(route.maxtopdepthfromgenerator, depth);
            cell = route.topPrioirtyRouteVertex;
        }
    }
}
