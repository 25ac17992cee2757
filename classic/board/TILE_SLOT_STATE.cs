namespace Gildbrook.Classic.Board;

public enum TILE_SLOT_STATE
{
    OPEN = 0,

    /// <summary>No block can fall in.</summary>
    LOCK = 1,

    /// <summary>The slot is below a pipe. Pieces fall through it, but none stays.</summary>
    SLEEP = 2,

    /// <summary>Not part of the board.</summary>
    BLOCKING = 3,
}
