namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>Colours the blocks that a level leaves open, so that no match is ready when play begins.</summary>
internal static class LevelDeal
{
    /// <summary>Fixed colours can leave no way out; then the blocks stay as drawn.</summary>
    private const int MostSteps = 20_000;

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
            if (++steps > MostSteps)
                break;

            block.color = color;
            // Later cells still have chance colours, so the end of the way is looked at again.
            if (!BoardUtil.HasMatch(cells[index])
                && BreakMatch(cells, index + 1, colors, ref steps)
                && !BoardUtil.HasMatch(cells[index]))
                return true;
        }

        block.color = before;
        return false;
    }
}
