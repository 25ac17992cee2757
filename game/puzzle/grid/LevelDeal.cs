namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Chooses random colours for the blocks that the level leaves open, so that there is no match at the start.</summary>
internal static class LevelDeal
{
    /// <summary>
    /// Max number of attempts. With some fixed colours there is no solution, and the blocks keep their first colours.
    /// </summary>
    private const int MaxSteps = 20_000;

    public static void BreakPreMatch(Board board)
    {
        BoardCell[] open = [.. board.Cells.Where(IsOpen)];
        int[] before = [.. open.Select(static cell => cell.block!.color)];
        int steps = 0;
        bool isSolved = BreakMatch(open, 0, board.Level.drop_colors, ref steps);
        for (int i = 0; i < open.Length; i++)
        {
            if (!isSolved)
                open[i].block!.color = before[i];
            open[i].block!.RefreshSkin();
        }
    }

    private static bool IsOpen(BoardCell cell) =>
        cell is { IsTileOccupiable: true, block: NormalBlock, initialBoardCellData: { blocktype: E_Blocktype.NORMAL, blockparam.C: <= 0 } };

    private static bool BreakMatch(BoardCell[] cells, int index, List<int> colors, ref int steps)
    {
        if (index == cells.Length)
            return true;

        BlockBase block = cells[index].block!;
        int before = block.color;
        int[] shuffled = [.. colors];
        App.Current.RulesRandom.Shuffle(shuffled);
        foreach (int color in shuffled)
        {
            if (++steps > MaxSteps)
                break;

            block.color = color;
            // The first check sees the old colours of later cells, so it is repeated when they have their new ones.
            if (!BoardUtil.HasMatch(cells[index])
                && BreakMatch(cells, index + 1, colors, ref steps)
                && !BoardUtil.HasMatch(cells[index]))
                return true;
        }

        block.color = before;
        return false;
    }
}
