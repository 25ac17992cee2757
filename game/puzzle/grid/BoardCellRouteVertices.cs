namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>The ways into or out of a cell: one straight way that comes first, and the others.</summary>
public sealed class BoardCellRouteVertices
{
    public BoardCell? topPrioirtyRouteVertex { get; private set; }

    public List<BoardCell> secondaryPriorityRouteVertices { get; } = [];

    /// <summary>The most straight steps from a spawner to the cell, −1 when no straight way leads there.</summary>
    public int maxtopdepthfromgenerator { get; set; } = -1;

    public bool isblockpopulatablelinearly => maxtopdepthfromgenerator >= 0;

    public void addVertex(BoardCell cell, bool isSecondary)
    {
        if (!isSecondary && topPrioirtyRouteVertex is null)
            topPrioirtyRouteVertex = cell;
        else if (!secondaryPriorityRouteVertices.Contains(cell))
            secondaryPriorityRouteVertices.Add(cell);
    }

    /// <summary>Whether the cell lies next door; others are reached through pipes.</summary>
    public bool IsNormalVertex(BoardCell cell) => topPrioirtyRouteVertex == cell || secondaryPriorityRouteVertices.Contains(cell);
}
