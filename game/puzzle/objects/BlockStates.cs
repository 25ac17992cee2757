namespace Gildbrook.Game.Puzzle.Objects;

/// <summary>What a block is doing as a piece of the game.</summary>
public enum E_BlockState
{
    STABLE = 0,
    POPPING = 1,
    READYTODISPOSE = 2,
    SWAP = 3,
    MERGING = 4,
    INVINCIBLE = 5,
    ROLLING = 6,
    RESERVED = 7,
    FAKESWAP = 8,
    HOLDINGBYSKILL = 9,
    INVINCIBLEBYEXTERNAL = 10,
    OBSTACLEACTION = 11,
    CUSTOMSTATE = 12,
}

public enum E_BlockMovingState
{
    IDLE = 0,
    DROPPING = 1,
    BOUNCING = 2,
    CUSTOMTARGET = 3,
}

public enum E_BlockLayeredState
{
    STABLE = 0,
    POPPING = 1,
    READYTODISPOSE = 2,
}
