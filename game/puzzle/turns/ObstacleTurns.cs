namespace Gildbrook.Game.Puzzle.Turns;

/// <summary>What obstacles do between two turns.</summary>
internal static class ObstacleTurns
{
    /// <summary>True when one of them acted; then they are asked again when the board rests.</summary>
    public static bool RunTrucks(Board board) => false;

    /// <summary>One new bubble at most, and none in a turn in which one popped.</summary>
    public static void SpreadBubbles(Board board)
    {
    }
}
