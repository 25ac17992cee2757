namespace Gildbrook.Classic.Matching;

/// <summary>The shape of a match.</summary>
public enum MATCHING_TYPE
{
    /// <summary>Five blocks in a row.</summary>
    M_5_BY_1 = 2,

    /// <summary>Five blocks in a column.</summary>
    M_1_BY_5 = 3,

    /// <summary>A row and a column of three or more blocks that cross.</summary>
    M_3_BY_3 = 4,
    M_4_BY_1 = 5,
    M_1_BY_4 = 6,

    /// <summary>A square of four blocks, with equal blocks that touch it.</summary>
    M_2_BY_2 = 7,

    /// <summary>Three blocks in a line, or any match with a bubble in it. Makes no special.</summary>
    DEFAULT = 8,
    FAIL = 9,
}

/// <summary>A match, as passed to the step that turns it into a special.</summary>
/// <param name="keySlot">The slot where the special appears.</param>
/// <param name="matchingSlots">The matched slots, without duplicates. The list is reused by the finder's next search.</param>
/// <param name="matchingCode">The colour of the match.</param>
/// <param name="isCombo">Whether falling blocks made the match, not the player's swap.</param>
public readonly record struct SpecialBlockMakeData(
    TileSlot keySlot, IReadOnlyList<TileSlot> matchingSlots, MATCHING_TYPE match_type, string matchingCode, bool isCombo);
