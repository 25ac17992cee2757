namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>
/// Finds the next cell for a falling block: straight on if possible, else diagonally into a gap that no block from
/// above will fill. Allocates no memory.
/// </summary>
public static class DropSearch
{
    private const int DeepestGap = 15;

    /// <summary>Limit for connected pipes, which could form a circle in a level from outside.</summary>
    private const int LongestPipe = GameEngineConfig.MAX_BOARD_COLUMN * GameEngineConfig.MAX_BOARD_ROW;

    public static BoardCell? FindDropToBoardCell(BoardCell cell)
    {
        if (FindDropToTopPriority(cell.dropToRouteVertices) is { } straight)
        {
            if (straight.block is null)
                return straight.isTemporaryOwned ? null : straight;
            // Waits, since the cell will soon be free.
            if (straight.block is { GeneralState: E_BlockState.POPPING, health: <= 0 })
                return null;
        }

        BoardCell? choice = ChooseDiagonal(cell);
        return choice?.isTemporaryOwned == true ? null : choice;
    }

    /// <summary>Returns the next cell straight on where a block can stand, through any pipes.</summary>
    public static BoardCell? FindDropToTopPriority(BoardCellRouteVertices route)
    {
        BoardCell? cell = route.topPrioirtyRouteVertex;
        for (int passed = 0; cell is { IsTileOccupiable: false }; passed++)
            cell = passed < LongestPipe ? cell.dropToRouteVertices.topPrioirtyRouteVertex : null;
        return cell;
    }

    /// <summary>Returns the previous cell from which a block can fall straight here, through any pipes.</summary>
    public static BoardCell? FindDropFromTopPriority(BoardCellRouteVertices route)
    {
        BoardCell? cell = route.topPrioirtyRouteVertex;
        for (int passed = 0; cell is { IsTileOccupiable: false }; passed++)
            cell = passed < LongestPipe ? cell.dropFromRouteVertices.topPrioirtyRouteVertex : null;
        return cell;
    }

    /// <summary>Returns the diagonal cell with the deepest gap. If equal, the larger gap wins, then the first one.</summary>
    private static BoardCell? ChooseDiagonal(BoardCell cell)
    {
        List<BoardCell> ways = cell.dropToRouteVertices.secondaryPriorityRouteVertices;
        BoardCell? best = null;
        int bestDepth = 0;
        int bestSize = -1;
        for (int i = 0; i < ways.Count; i++)
        {
            BoardCell candidate = ways[i];
            if (candidate.block is not null || !candidate.IsTileOccupiable || !StaysEmpty(candidate))
                continue;

            int depth = MeasureDepth(candidate);
            if (best is null || depth > bestDepth)
            {
                (best, bestDepth, bestSize) = (candidate, depth, -1);
                continue;
            }

            if (depth < bestDepth)
                continue;

            if (bestSize < 0)
            {
                ForgetCounts(cell.Board);
                bestSize = CountEmpty(best);
            }

            // Cells counted for one gap are not counted again for the next one.
            int size = CountEmpty(candidate);
            if (size > bestSize)
                (best, bestSize) = (candidate, size);
        }

        return best;
    }

    /// <summary>Whether no block above will fall straight into the cell.</summary>
    private static bool StaysEmpty(BoardCell candidate)
    {
        BoardCell? cell = candidate;
        for (int steps = 0; steps < IngameSettings.DROP_LOOKAHEAD_DEPTH; steps++)
        {
            if (cell is not { isUsing: true })
                return true;
            if (cell.block is { } block)
                return !block.IsDroppable;
            if (cell.isGenerator)
                return false;

            cell = cell.dropFromRouteVertices.topPrioirtyRouteVertex;
        }

        return true;
    }

    private static int MeasureDepth(BoardCell candidate)
    {
        int depth = 0;
        BoardCell? cell = candidate;
        while (cell is { block: null } && depth < DeepestGap)
        {
            cell = cell.dropToRouteVertices.topPrioirtyRouteVertex;
            depth++;
        }

        return depth;
    }

    private static int CountEmpty(BoardCell? cell)
    {
        if (cell is not { isUsing: true, IsCounted: false })
            return 0;

        cell.IsCounted = true;
        BoardCellRouteVertices ways = cell.dropToRouteVertices;
        int count = CountEmpty(ways.topPrioirtyRouteVertex);
        for (int i = 0; i < ways.secondaryPriorityRouteVertices.Count; i++)
            count += CountEmpty(ways.secondaryPriorityRouteVertices[i]);
        return cell.block is null ? count + 1 : count;
    }

    private static void ForgetCounts(Board board)
    {
        for (int i = 0; i < board.Cells.Length; i++)
            board.Cells[i].IsCounted = false;
    }
}
