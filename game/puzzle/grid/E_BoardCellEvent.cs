namespace Gildbrook.Game.Puzzle.Grid;

public enum E_BoardCellEvent
{
    /// <summary>The argument is the cover.</summary>
    TILELAYERED_REMOVED = 0,

    /// <summary>Never raised, since gold bars count themselves. Kept so that the others keep their numbers.</summary>
    MISSION_COLLECTED = 1,

    /// <summary>The argument is the truck.</summary>
    JACKINTHEBOX_REMOVED = 2,
}
