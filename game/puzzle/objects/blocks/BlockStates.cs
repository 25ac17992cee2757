namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>
/// What a block is doing as a piece of the game. Its movement is described separately by
/// <see cref="E_BlockMovingState"/>. Unused values are kept so that the others keep their numbers.
/// </summary>
public enum E_BlockState
{
    /// <summary>The block can fall, match, be swapped and be hit, as far as its kind and cover allow.</summary>
    STABLE = 0,

    /// <summary>The block was hit. It then becomes STABLE again or, without health, leaves its cell.</summary>
    POPPING = 1,

    /// <summary>The block has left its cell and is disposed of when its last clip has ended.</summary>
    READYTODISPOSE = 2,

    /// <summary>The block moves to the cell it was swapped to. The board then looks for a match.</summary>
    SWAP = 3,

    /// <summary>The block moves into the special created by its match, and disappears.</summary>
    MERGING = 4,

    /// <summary>The block was just created and can't be hit for a moment.</summary>
    INVINCIBLE = 5,
    ROLLING = 6,
    RESERVED = 7,

    /// <summary>The block moves there and back, since the swap had no effect.</summary>
    FAKESWAP = 8,

    /// <summary>A skill controls the block until it releases or removes it.</summary>
    HOLDINGBYSKILL = 9,

    /// <summary>A combination pulls the block in and removes it at the end.</summary>
    INVINCIBLEBYEXTERNAL = 10,

    /// <summary>A truck is driving.</summary>
    OBSTACLEACTION = 11,

    /// <summary>A truck shows that it is blocked.</summary>
    CUSTOMSTATE = 12,
}

public enum E_BlockMovingState
{
    IDLE = 0,

    /// <summary>The block falls into its cell, and further if the next one is free.</summary>
    DROPPING = 1,

    /// <summary>The block bounces after a fall or a push.</summary>
    BOUNCING = 2,

    /// <summary>The block moves straight to a point: for swaps, merges, belts, shuffles and trucks.</summary>
    CUSTOMTARGET = 3,
}
