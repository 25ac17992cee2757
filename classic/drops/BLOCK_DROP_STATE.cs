namespace Gildbrook.Classic.Drops;

public enum BLOCK_DROP_STATE
{
    IDLE = 0,
    DROP = 1,

    /// <summary>Landed, and bouncing.</summary>
    DROP_END = 3,

    /// <summary>Held by another piece.</summary>
    PAUSE = 4,

    /// <summary>Held because a falling block below it is.</summary>
    BREAK = 5,

    /// <summary>Held over a locked slot.</summary>
    BREAK_OWNER = 6,
}

public enum BLOCK_DROP_DIRECTION
{
    UNDER = 0,
    LEFT = 1,
    RIGHT = 2,
}
