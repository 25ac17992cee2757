namespace Gildbrook.Game.Puzzle.Turns;

/// <summary>The actions of obstacles between two turns.</summary>
internal static class ObstacleTurns
{
    /// <summary>Lets all trucks drive. Returns true when one did. It is then called again when the board is at rest.</summary>
    public static bool RunTrucks(Board board)
    {
        bool hasActed = false;
        foreach (BlockBase truck in board.GetBlocksByType(E_Blocktype.JACKINTHEBOX))
            hasActed |= ((JackInTheBoxBlock)truck).Run();
        return hasActed;
    }

    /// <summary>
    /// Spreads one bubble, unless a bubble was popped in this turn. It prefers a gap, then an ordinary block, then a
    /// special.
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
