namespace Gildbrook.Game.Puzzle.Matching;

/// <summary>Finds matches and checks swaps. No method changes the board.</summary>
public static class BoardUtil
{
    /// <summary>Returns the match that includes a cell, or null. An L or T is centred on its crossing.</summary>
    public static MatchInfo? FindMatch(BoardCell origin)
    {
        MatchInfo? match = null;
        return FindMatch(origin, ref match);
    }

    /// <summary>
    /// Returns the match that includes a cell, or null. Reuses <paramref name="kept"/>, so that repeated calls allocate
    /// only one object.
    /// </summary>
    internal static MatchInfo? FindMatch(BoardCell origin, ref MatchInfo? kept)
    {
        if (!HasMatch(origin))
            return null;

        MatchInfo match = kept ??= new MatchInfo(origin);
        Collect(origin, match);
        BoardCell centre = origin;
        int max = Math.Max(match.getMatchBlockCount(), 3);
        foreach (BoardCell cell in match.getMatchingBoardCells())
        {
            int count = CountRuns(cell);
            if (count > max)
                (centre, max) = (cell, count);
        }

        if (centre != origin)
            Collect(centre, match);
        return match;
    }

    /// <summary>Whether a cell is part of a match. Fast and without allocation, since each test of a swap needs it.</summary>
    public static bool HasMatch(BoardCell origin)
    {
        if (origin.block is not { IsMatchableState: true } block)
            return false;

        Board board = origin.Board;
        (int column, int row, int color) = (origin.Col, origin.Row, block.color);
        if (Run(board, column, row, -1, 0, color) + Run(board, column, row, 1, 0, color) >= 2
            || Run(board, column, row, 0, -1, color) + Run(board, column, row, 0, 1, color) >= 2)
            return true;

        for (int x = -1; x <= 1; x += 2)
        {
            if (!IsColor(board, column + x, row, color))
                continue;

            for (int y = -1; y <= 1; y += 2)
            {
                if (IsColor(board, column, row + y, color) && IsColor(board, column + x, row + y, color))
                    return true;
            }
        }

        return false;
    }

    /// <summary>Whether two cells can be swapped by their position. Toy balls can also be moved diagonally.</summary>
    public static bool CheckSwapPossiblePosition(BoardCell first, BoardCell second) =>
        first.listNearBoardCell.Contains(second) || (first.block is ToyBallBlock && first.listDiagnalBoardCell.Contains(second));

    /// <summary>
    /// Whether a swap has an effect. Call it only for blocks that <see cref="SpecialSkills.TryCombine"/> can't combine. A toy
    /// ball can roll in any direction.
    /// </summary>
    public static bool CheckSwapPossible(BoardCell first, BoardCell second) => first.block is ToyBallBlock ||
        first.block?.IsSwappableState != false
            && second.block?.IsSwappableState != false
            && HasEffect(first, second);

    /// <summary>Whether a swap has an effect, for two cells that can both take part in a swap.</summary>
    internal static bool HasEffect(BoardCell first, BoardCell second)
    {
        BlockBase? a = first.block;
        BlockBase? b = second.block;
        return a?.Property.isSwapForced == true || b?.Property.isSwapForced == true
            || IsRainbowPair(a, b) || IsRainbowPair(b, a) || MakesMatch(first, second);
    }

    /// <summary>Whether exchanging the blocks of two cells makes a match.</summary>
    internal static bool MakesMatch(BoardCell first, BoardCell second)
    {
        BoardCell.ExchangeQuietly(first, second);
        bool hasMatch = HasMatch(first) || HasMatch(second);
        BoardCell.ExchangeQuietly(first, second);
        return hasMatch;
    }

    /// <summary>Whether a swap with a neighbour activates both blocks together, without a match.</summary>
    public static bool CanCombine(BoardCell special, BoardCell near) =>
        near is { IsTileOccupiable: true, IsUserSwappable: true }
            && (near.block is SpecialBlockBase || IsRainbowPair(special.block, near.block));

    /// <summary>Adds the matches that a swap of two neighbours would make to the list of hints.</summary>
    public static void FindPossibleHintInfo(BoardCell first, BoardCell second, List<HintSet> hints)
    {
        BoardCell.ExchangeQuietly(first, second);
        AddHint(first, hints);
        AddHint(second, hints);
        BoardCell.ExchangeQuietly(first, second);
    }

    private static bool IsRainbowPair(BlockBase? first, BlockBase? second) =>
        first?.type == E_Blocktype.RAINBOW && second?.type == E_Blocktype.NORMAL;

    private static void AddHint(BoardCell cell, List<HintSet> hints)
    {
        if (FindMatch(cell) is { } match && match.getMatchingBlocks() is { Count: > 2 } blocks)
            hints.Add(new HintSet(match.GetMatchResultType(), blocks));
    }

    private static void Collect(BoardCell origin, MatchInfo match)
    {
        match.Begin(origin);
        int color = origin.block!.color;
        CollectRun(origin, 0, 1, color, match.colBucket);
        CollectRun(origin, 1, 0, color, match.rowBucket);
        if (match is { colMatch: <= 3, rowMatch: <= 3 })
            CollectSquares(origin, color, match.squareBucket);
    }

    /// <summary>Returns the number of blocks in both lines of a match through a cell.</summary>
    private static int CountRuns(BoardCell cell)
    {
        (Board board, int column, int row, int color) = (cell.Board, cell.Col, cell.Row, cell.block!.color);
        int upright = Run(board, column, row, 0, -1, color) + Run(board, column, row, 0, 1, color);
        int level = Run(board, column, row, -1, 0, color) + Run(board, column, row, 1, 0, color);
        return 1 + (upright >= 2 ? upright : 0) + (level >= 2 ? level : 0);
    }

    private static void CollectRun(BoardCell origin, int stepX, int stepY, int color, List<BoardCell> bucket)
    {
        Board board = origin.Board;
        int before = Run(board, origin.Col, origin.Row, -stepX, -stepY, color);
        int after = Run(board, origin.Col, origin.Row, stepX, stepY, color);
        if (before + after < 2)
            return;

        for (int i = 1; i <= before; i++)
            bucket.Add(board.getBoardCellByPos(origin.Col - (stepX * i), origin.Row - (stepY * i))!);
        for (int i = 1; i <= after; i++)
            bucket.Add(board.getBoardCellByPos(origin.Col + (stepX * i), origin.Row + (stepY * i))!);
    }

    private static void CollectSquares(BoardCell origin, int color, List<BoardCell> bucket)
    {
        Board board = origin.Board;
        for (int x = -1; x <= 1; x += 2)
        {
            for (int y = 1; y >= -1; y -= 2)
            {
                if (IsColor(board, origin.Col + x, origin.Row, color)
                    && IsColor(board, origin.Col, origin.Row + y, color)
                    && IsColor(board, origin.Col + x, origin.Row + y, color))
                {
                    bucket.Add(board.getBoardCellByPos(origin.Col + x, origin.Row)!);
                    bucket.Add(board.getBoardCellByPos(origin.Col, origin.Row + y)!);
                    bucket.Add(board.getBoardCellByPos(origin.Col + x, origin.Row + y)!);
                }
            }
        }
    }

    /// <summary>Returns how many cells of the colour follow in a direction.</summary>
    private static int Run(Board board, int column, int row, int stepX, int stepY, int color)
    {
        int count = 0;
        while (IsColor(board, column + (stepX * (count + 1)), row + (stepY * (count + 1)), color))
            count++;
        return count;
    }

    private static bool IsColor(Board board, int column, int row, int color) =>
        board.getBoardCellByPos(column, row)?.block is { } block && block.color == color && block.IsMatchableState;
}
