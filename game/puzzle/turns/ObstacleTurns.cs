namespace Gildbrook.Game.Puzzle.Turns;

/// <summary>What obstacles do between two turns.</summary>
internal static class ObstacleTurns
{
    /// <summary>True when one of them acted; then they are asked again when the board rests.</summary>
    public static bool RunTrucks(Board board)
    {
        bool hasActed = false;
        foreach (BlockBase truck in board.GetBlocksByType(E_Blocktype.JACKINTHEBOX))
            hasActed |= ((JackInTheBoxBlock)truck).Run();
        return hasActed;
    }

    /// <summary>
    /// One new bubble at most, and none in a turn in which one popped: into a gap if any bubble has one beside it, else
    /// over an ordinary block, else over a special.
    /// </summary>
    public static void SpreadBubbles(Board board)
    {
        if (board.isBubblePopped)
            return;

        List<BlockBase> bubbles = board.GetBlocksByType(E_Blocktype.BUBBLE);
        App.Current.RulesRandom.Shuffle(bubbles);
        _ = Spread(static cell => cell.block is null)
            || Spread(static cell => cell.block is { type: E_Blocktype.NORMAL, layered: null })
            || Spread(static cell => cell.block is SpecialBlockBase { layered: null });

        bool Spread(Predicate<BoardCell> isWanted) => bubbles.Exists(bubble => ((BubbleBlock)bubble).RunBubble(isWanted));
    }
}
