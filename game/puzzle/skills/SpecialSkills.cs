namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>Which skill each special block starts.</summary>
public static class SpecialSkills
{
    public static void Start(Board board, BoardCell cell, SpecialBlockBase block)
    {
    }

    /// <summary>Two swapped specials combine. False for a pair that is judged as an ordinary swap.</summary>
    public static bool TryCombine(Board board, BoardCell first, BoardCell second) => false;
}
