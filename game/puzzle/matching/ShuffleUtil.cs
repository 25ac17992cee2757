namespace Gildbrook.Game.Puzzle.Matching;

/// <summary>Deals a board anew that has no move left.</summary>
public static class ShuffleUtil
{

    /// <summary>Whether nothing but lonely specials could be played.</summary>
    public static bool CheckSuffleNessesary(Board board) => false;

    /// <summary>False when no deal gives a move without a ready match.</summary>
    public static bool Shuffle(Board board) => false;
}
