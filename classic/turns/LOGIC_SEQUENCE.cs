namespace Gildbrook.Classic.Turns;

/// <summary>The steps of a turn. Each is run by one controller.</summary>
public enum LOGIC_SEQUENCE
{
    /// <summary>Parameters: the two swapped slots, the pressed one first.</summary>
    MATCHING = 0,

    /// <summary>Parameter: the slot into which all specials that touch it merge. Only the cheats start this step.</summary>
    SPECIAL_BLOCK = 1,

    /// <summary>Parameter: a <see cref="SpecialBlockMakeData"/>.</summary>
    SPECIAL_BLOCK_MAKE = 2,

    /// <summary>Parameters: the block that the player moved, then the other one.</summary>
    MIX_BLOCK_MAKE = 3,
    DROP = 4,
    SHUFFLE = 5,
    LEVEL_RESULT_CHECK = 6,
    TURNCOMPLETE = 7,
}
