namespace Gildbrook.Classic.Drops;

public enum BLOCK_DROP_STATE
{
    IDLE = 0,
    DROP = 1,

    /// <summary>The block has landed and is bouncing.</summary>
    DROP_END = 3,

    /// <summary>The block is held by another piece.</summary>
    PAUSE = 4,

    /// <summary>The block is stopped because a falling block below it is.</summary>
    BREAK = 5,

    /// <summary>The block is stopped above a locked slot.</summary>
    BREAK_OWNER = 6,
}

public enum BLOCK_DROP_DIRECTION
{
    UNDER = 0,
    LEFT = 1,
    RIGHT = 2,
}
