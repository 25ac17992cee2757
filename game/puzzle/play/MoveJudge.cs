namespace Gildbrook.Game.Puzzle.Play;

/// <summary>What a move is worth to somebody who knows the goals but doesn't think beyond this move.</summary>
internal static class MoveJudge
{
    private const float Combination = 6;

    public static float JudgeSwap(BoardCell first, BoardCell second)
    {
        if (first.block?.type == E_Blocktype.RAINBOW && second.block?.type == E_Blocktype.RAINBOW)
            return SumHits(first, static (_, _) => true);
        if (first.block is SpecialBlockBase && second.block is SpecialBlockBase)
            return Combination + JudgeSpecial(first) + JudgeSpecial(second);
        if (first.block?.type == E_Blocktype.RAINBOW || second.block?.type == E_Blocktype.RAINBOW)
            return JudgeRainbow(first.block!.type == E_Blocktype.RAINBOW ? second : first);

        BoardCell.ExchangeQuietly(first, second);
        float worth = JudgeMatch(BoardUtil.FindMatch(first)) + JudgeMatch(BoardUtil.FindMatch(second));
        worth += Math.Max(JudgeSpecial(first), JudgeSpecial(second));
        BoardCell.ExchangeQuietly(first, second);
        return worth;
    }

    /// <summary>Setting off the special in this cell; 0 for any other block.</summary>
    public static float JudgeSpecial(BoardCell cell)
    {
        if (cell.block is not SpecialBlockBase special)
            return 0;

        return special.type switch
        {
            E_Blocktype.VERTICAL => SumHits(cell, static (origin, other) => other.Col == origin.Col),
            E_Blocktype.HORIZONTAL => SumHits(cell, static (origin, other) => other.Row == origin.Row),
            E_Blocktype.BOMB => SumHits(cell, static (origin, other) => Math.Abs(other.Col - origin.Col) + Math.Abs(other.Row - origin.Row) <= 3
                && Math.Max(Math.Abs(other.Col - origin.Col), Math.Abs(other.Row - origin.Row)) <= 2),
            E_Blocktype.BOOMERANG => 2 + SumHits(cell, static (origin, other) => origin.listNearBoardCell.Contains(other)),
            _ => 0,
        };
    }

    private static float JudgeRainbow(BoardCell target) =>
        SumHits(target, static (origin, other) => other.block is { type: E_Blocktype.NORMAL } block && block.color == origin.block?.color);

    private static float JudgeMatch(MatchInfo? match)
    {
        if (match is null)
            return 0;

        float worth = match.GetMatchResultType() switch
        {
            E_MATCHTYPE.NORMAL_WILD => 6,
            E_MATCHTYPE.NORMAL_BOMB => 4,
            E_MATCHTYPE.NORMAL_LINE => 3,
            E_MATCHTYPE.NROMAL_PLANE => 2.5f,
            _ => 0,
        };
        List<BoardCell> cells = [match.matchOrigin];
        foreach (BoardCell cell in match.getMatchingBoardCells())
        {
            if (!cells.Contains(cell))
                cells.Add(cell);
        }

        int matched = cells.Count;
        bool isCarpet = cells.Exists(static cell => cell.IsCarpetSourceable);
        for (int i = 0; i < matched; i++)
            worth += JudgeHit(cells[i], isCarpet);
        for (int i = 0; i < matched; i++)
        {
            foreach (BoardCell near in cells[i].listNearBoardCell)
            {
                if (near.block?.IsObstacle != true || cells.Contains(near))
                    continue;

                cells.Add(near);
                worth += JudgeHit(near, isCarpet: false);
            }
        }

        return worth;
    }

    private static float SumHits(BoardCell origin, Func<BoardCell, BoardCell, bool> isReached)
    {
        bool isCarpet = origin.IsCarpetSourceable;
        float sum = 0;
        foreach (BoardCell cell in origin.Board.Cells)
        {
            if (cell.tile is not null && isReached(origin, cell))
                sum += JudgeHit(cell, isCarpet);
        }

        return sum;
    }

    private static float JudgeHit(BoardCell cell, bool isCarpet)
    {
        GameState state = GameState.Instance;
        float worth = 0;
        if (cell.block is { } block)
        {
            worth += !state.CheckCompleteBlock(block) ? 1 : block.IsObstacle ? 0.5f : 0;
            if (block.layered is { } cover)
                worth += state.CheckCompleteBlockLayered(cover) ? 0.3f : 1;
            if (IsUnderCan(cell))
                worth += 1.5f;
        }

        if (cell.tile?.layered is { type: E_TileLayeredType.GRASS })
            worth += 1;
        return isCarpet && cell.IsCarpetable && !state.CheckCompleteTileLayered(E_TileLayeredType.CARPET, -1) ? worth + 1.5f : worth;
    }

    /// <summary>A can comes down when any cell between it and its way out empties.</summary>
    private static bool IsUnderCan(BoardCell cell)
    {
        if (!GameState.Instance.isBringDownLevel)
            return false;

        for (int i = 1; cell.Step(cell.dropDirection, -i) is { isUsing: true } above; i++)
        {
            if (above.block?.type == E_Blocktype.BRINGDOWN)
                return true;
        }

        return false;
    }
}
