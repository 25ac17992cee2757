namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>
/// What a block is doing as a piece of the game. It moves at the same time, by <see cref="E_BlockMovingState"/>, and
/// what covers it takes its hits. Values that nothing enters are kept for their numbers.
/// </summary>
public enum E_BlockState
{
    /// <summary>Takes part: it may fall, match, be swapped and hit, as far as its kind and cover allow.</summary>
    STABLE = 0,

    /// <summary>Has been hit. After a moment it is STABLE again or, without health, leaves its cell.</summary>
    POPPING = 1,

    /// <summary>Belongs to no cell any more and goes when its last clip has ended.</summary>
    READYTODISPOSE = 2,

    /// <summary>On its way into the cell that it was swapped to; then the board looks for a match there.</summary>
    SWAP = 3,

    /// <summary>Flies into the special that its match makes, and goes.</summary>
    MERGING = 4,

    /// <summary>Has just been made: nothing hits it for a moment.</summary>
    INVINCIBLE = 5,
    ROLLING = 6,
    RESERVED = 7,

    /// <summary>On its way there and back, for the swap did nothing.</summary>
    FAKESWAP = 8,

    /// <summary>A skill does with it what it wants, until it lets go or removes it.</summary>
    HOLDINGBYSKILL = 9,

    /// <summary>Drawn in by a combination, which removes it in the end.</summary>
    INVINCIBLEBYEXTERNAL = 10,

    /// <summary>A truck drives.</summary>
    OBSTACLEACTION = 11,

    /// <summary>A truck shows that it can't go on.</summary>
    CUSTOMSTATE = 12,
}

public enum E_BlockMovingState
{
    IDLE = 0,

    /// <summary>Falls into its cell, and on if the next one is free.</summary>
    DROPPING = 1,

    /// <summary>Springs back after a fall or a push.</summary>
    BOUNCING = 2,

    /// <summary>Moves straight to a point: swaps, merges, belts, shuffles, trucks.</summary>
    CUSTOMTARGET = 3,
}
