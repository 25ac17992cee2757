namespace Gildbrook.Contract.Levels.Checks;

/// <summary>Checks that each piece has the space and the parameters it needs.</summary>
internal static class PieceRules
{
    public static IEnumerable<LevelProblem> Check(LevelView level) =>
    [
        .. CheckHealth(level), .. CheckCells(level), .. CheckPlates(level), .. CheckBars(level), .. CheckSpawners(level),
        .. CheckBelts(level),
    ];

    /// <summary>Nothing can remove a piece without health, and most kinds have no picture for it.</summary>
    private static IEnumerable<LevelProblem> CheckHealth(LevelView level)
    {
        foreach ((BoardPlace place, BoardCellData cell) in level.Cells)
        {
            if (HasNoHealth(cell))
                yield return new LevelProblem("a piece needs a health of 1 or more", place);
        }

        if (level.Presets.Any(static preset => preset.Blocks.Any(HasNoHealth))
            || level.Generators.Any(static spout => spout.Choices.Any(static choice => choice.Parameter.L == 0)))
            yield return new LevelProblem("a new piece needs a health of 1 or more");

        static bool HasNoHealth(BoardCellData cell) =>
            cell.blockparam?.L == 0 || cell.blocklayeredparam?.L == 0 || cell.tilelayeredparam?.L == 0;
    }

    private static IEnumerable<LevelProblem> CheckCells(LevelView level)
    {
        foreach ((BoardPlace place, BoardCellData cell) in level.Cells)
        {
            bool isEmpty = cell is
            {
                blocktype: E_Blocktype.NONE,
                blocklayeredtype: E_BlockLayeredType.NONE,
                tilelayeredtype: E_TileLayeredType.NONE,
            };
            if (cell.tiletype == E_Tiletype.PIPE && !isEmpty)
                yield return new LevelProblem("a pipe can't contain anything", place, IsAdvice: true);
            if (cell.blocktype == E_Blocktype.NONE && cell.blocklayeredtype != E_BlockLayeredType.NONE)
                yield return new LevelProblem("ice, rope and slime need a block", place, IsAdvice: true);
            if (cell.blocktype == E_Blocktype.JACKINTHEBOX && cell.blockparam?.S is not (>= 0 and <= 3))
                yield return new LevelProblem("a truck needs a heading", place, IsAdvice: true);
            if (cell is { blocktype: E_Blocktype.BRINGDOWN, tileparam.C: 1 })
                yield return new LevelProblem("a can that begins at its exit waits there until the player moves it", place, IsAdvice: true);
            if (level.IsMarkedSpawner(place) && (cell.tiletype != E_Tiletype.NORMAL || cell.blocktype == E_Blocktype.NONE))
                yield return new LevelProblem("a spawner should be a normal cell that starts with a block", place, IsAdvice: true);
        }
    }

    private static IEnumerable<LevelProblem> CheckPlates(LevelView level)
    {
        HashSet<BoardPlace> belts = [.. level.Belts.SelectMany(BeltCells)];
        var taken = new HashSet<BoardPlace>();
        foreach ((BoardPlace place, BoardCellData cell) in level.Cells)
        {
            if (cell is not { tiletype: E_Tiletype.NORMAL, blocktype: E_Blocktype.BIGPLATE })
                continue;

            BoardPlace[] others = LevelView.CellsBeside(place);
            BoardPlace[] all = [place, .. others];
            if (all.Any(one => level.TileAt(one) != E_Tiletype.NORMAL))
                yield return new LevelProblem("a plate needs three normal cells to its right and below", place);
            if (!all.All(taken.Add))
                yield return new LevelProblem("plates may not overlap", place);
            if (all.Any(belts.Contains))
                yield return new LevelProblem("a plate can't stand on a belt", place);
            if (others.Any(other => level.Cells.TryGetValue(other, out BoardCellData? under) && under.blocktype != E_Blocktype.NONE))
                yield return new LevelProblem("a plate removes the blocks to its right and below", place, IsAdvice: true);
        }

        if (level.Presets.Any(static preset => preset.Blocks.Any(static block => block.blocktype == E_Blocktype.BIGPLATE))
            || level.Generators.Any(static spawner => spawner.Choices.Any(static choice => choice.Block == E_Blocktype.BIGPLATE)))
            yield return new LevelProblem("a plate can't be a new block");
    }

    private static IEnumerable<LevelProblem> CheckBars(LevelView level)
    {
        var taken = new HashSet<BoardPlace>();
        foreach (BoardPlace[] bar in level.Bars)
        {
            if (bar.Any(place => !place.IsOnGrid || !taken.Add(place)))
                yield return new LevelProblem("a gold bar overlaps another or leaves the grid", bar[0], IsAdvice: true);
            if (!LevelBarGroup.DrawnSizes.Contains((Span(bar, static place => place.Column), Span(bar, static place => place.Row))))
                yield return new LevelProblem("there is no picture of a gold bar of this size", bar[0], IsAdvice: true);
            if (!level.IsHidden(bar))
                yield return new LevelProblem("a gold bar needs a cell with grass, or it never appears", bar[0], IsAdvice: true);
        }
    }

    private static int Span(BoardPlace[] bar, Func<BoardPlace, int> side) => bar.Max(side) - bar.Min(side) + 1;

    private static IEnumerable<LevelProblem> CheckSpawners(LevelView level)
    {
        foreach (LevelPreset preset in level.Presets.Where(preset => !level.IsSent(preset)))
            yield return new LevelProblem($"column {preset.Column + 1} has first blocks but no spawner", IsAdvice: true);

        foreach (LevelGenerator spout in level.Generators)
        {
            if (!level.IsMarkedSpawner(spout.Place))
                yield return new LevelProblem("a spout should stand on a spawner", spout.Place, IsAdvice: true);
            long total = spout.Choices.Sum(static choice => (long)choice.Weight);
            if (total != 99)
                yield return new LevelProblem($"the weights of a spout add up to {total}, not 99", spout.Place, IsAdvice: true);
            if (spout.Choices.Any(static choice => choice is { Category: 'L', Parameter.L: < 0 }))
                yield return new LevelProblem("a cover from a spout needs its strength", spout.Place, IsAdvice: true);
        }
    }

    private static IEnumerable<LevelProblem> CheckBelts(LevelView level)
    {
        var taken = new HashSet<BoardPlace>();
        foreach (LevelBelt belt in level.Belts)
        {
            BoardPlace[] cells = [.. BeltCells(belt)];
            if (cells.Length < 2 || cells.Any(place => level.TileAt(place) != E_Tiletype.NORMAL))
                yield return new LevelProblem("a belt needs two or more normal cells", belt.Start);
            else if (cells.Distinct().Count() < cells.Length)
                yield return new LevelProblem("a belt may not cross itself", belt.Start);
            else if (cells.Any(place => !taken.Add(place)))
                yield return new LevelProblem("belts share a cell", belt.Start, IsAdvice: true);
        }
    }

    /// <summary>Returns the cells of a belt. A closed belt ends where it began.</summary>
    private static IEnumerable<BoardPlace> BeltCells(LevelBelt belt)
    {
        BoardPlace place = belt.Start;
        yield return place;
        for (int i = 0; i < belt.Path.Length; i++)
        {
            int way = LevelBelt.Letters.IndexOf(belt.Path[i]);
            if (way < 0)
                throw new LevelFormatException($"'{belt.Path[i]}' is no way of a belt");
            place = place.Step(way);
            if (place != belt.Start || i < belt.Path.Length - 1)
                yield return place;
        }
    }
}
