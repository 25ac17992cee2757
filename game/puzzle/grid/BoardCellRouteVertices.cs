namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>The connections of a cell in one direction of the flow: a straight one, which is preferred, and others.</summary>
public sealed class BoardCellRouteVertices
{
    public BoardCell? topPrioirtyRouteVertex { get; private set; }

    public List<BoardCell> secondaryPriorityRouteVertices { get; } = [];

    /// <summary>Max number of straight steps from a spawner to the cell, or −1 when no straight way leads there.</summary>
    public int maxtopdepthfromgenerator { get; set; } = -1;

    public bool isblockpopulatablelinearly => maxtopdepthfromgenerator >= 0;

    public void addVertex(BoardCell cell, bool isSecondary)
    {
        if (!isSecondary && topPrioirtyRouteVertex is null)
            topPrioirtyRouteVertex = cell;
        else if (!secondaryPriorityRouteVertices.Contains(cell))
            secondaryPriorityRouteVertices.Add(cell);
    }

    /// <summary>Whether the cell is a direct neighbour. Others are reached through pipes.</summary>
    public bool IsNormalVertex(BoardCell cell) => topPrioirtyRouteVertex == cell || secondaryPriorityRouteVertices.Contains(cell);
}
