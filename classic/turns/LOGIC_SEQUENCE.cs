namespace Gildbrook.Classic.Turns;

/// <summary>The steps of a turn, each run by one controller.</summary>
public enum LOGIC_SEQUENCE
{
    /// <summary>Payload: the two swapped slots, the pressed one first.</summary>
    MATCHING = 0,

    /// <summary>Payload: the slot that all specials touching it merge into. Only the cheats begin with it.</summary>
    SPECIAL_BLOCK = 1,

    /// <summary>Payload: a <see cref="SpecialBlockMakeData"/>.</summary>
    SPECIAL_BLOCK_MAKE = 2,

    /// <summary>Payload: the moved block, then the other.</summary>
    MIX_BLOCK_MAKE = 3,
    DROP = 4,
    SHUFFLE = 5,
    LEVEL_RESULT_CHECK = 6,
    TURNCOMPLETE = 7,
}
