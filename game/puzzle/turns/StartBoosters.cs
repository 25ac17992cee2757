namespace Gildbrook.Game.Puzzle.Turns;

/// <summary>Puts the chosen start boosters on the board, as soon as they find a place.</summary>
internal static class StartBoosters
{
    public static void Apply(Board board)
    {
    }
}
