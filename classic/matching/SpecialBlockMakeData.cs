namespace Gildbrook.Classic.Matching;

/// <summary>The shape of a match.</summary>
public enum MATCHING_TYPE
{
    /// <summary>Five in a row.</summary>
    M_5_BY_1 = 2,

    /// <summary>Five in a column.</summary>
    M_1_BY_5 = 3,

    /// <summary>A row and a column of three or more that cross.</summary>
    M_3_BY_3 = 4,
    M_4_BY_1 = 5,
    M_1_BY_4 = 6,

    /// <summary>A square and what touches it.</summary>
    M_2_BY_2 = 7,

    /// <summary>Three in a line, or any match that a bubble has made plain. Its blocks are gone already.</summary>
    DEFAULT = 8,
    FAIL = 9,
}

/// <summary>A match on its way to become a special.</summary>
/// <param name="keySlot">Where the special is to stand.</param>
/// <param name="matchingSlots">Each once. The list is the finder's own and good until its next search.</param>
/// <param name="matchingCode">The colour.</param>
/// <param name="isCombo">Made by falling blocks, not by the player's swap.</param>
public readonly record struct SpecialBlockMakeData(
    TileSlot keySlot, IReadOnlyList<TileSlot> matchingSlots, MATCHING_TYPE match_type, string matchingCode, bool isCombo);
