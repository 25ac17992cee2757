namespace Gildbrook.Contract.Levels.Checks;

/// <summary>Every piece needs the room and the facts that it works with.</summary>
internal static class PieceRules
{
    /// <summary>Columns and rows of the gold bars that are drawn.</summary>
    private static readonly (int, int)[] _barSizes = [(1, 1), (1, 2), (2, 1), (2, 2), (2, 3), (3, 2)];

    public static IEnumerable<LevelProblem> Check(LevelView level) =>
        CheckCells(level).Concat(CheckPlates(level)).Concat(CheckBars(level)).Concat(CheckSpawners(level)).Concat(CheckBelts(level));

    private static IEnumerable<LevelProblem> CheckCells(LevelView level)
    {
        foreach ((BoardPlace place, BoardCellData cell) in level.Cells)
        {
            bool isEmpty = cell is { blocktype: E_Blocktype.NONE, blocklayeredtype: E_BlockLayeredType.NONE, tilelayeredtype: E_TileLayeredType.NONE };
            if (cell.tiletype == E_Tiletype.PIPE && !isEmpty)
                yield return new LevelProblem("a pipe holds nothing", place);
            if (cell.blocktype == E_Blocktype.NONE && cell.blocklayeredtype != E_BlockLayeredType.NONE)
                yield return new LevelProblem("ice, rope and slime need a block", place);
            if (cell.blocktype == E_Blocktype.JACKINTHEBOX && cell.blockparam?.S is not (>= 0 and <= 3))
                yield return new LevelProblem("a truck needs a heading", place);
            if (level.IsSpawner(place) && (cell.tiletype != E_Tiletype.NORMAL || cell.blocktype == E_Blocktype.NONE))
                yield return new LevelProblem("a spawner should be a normal cell that starts with a block", place, IsAdvice: true);
        }
    }

    private static IEnumerable<LevelProblem> CheckPlates(LevelView level)
    {
        HashSet<BoardPlace> belts = [.. level.Belts.SelectMany(BeltCells)];
        foreach (BoardPlace place in level.Cells.Keys.Where(place => level.BlockAt(place) == E_Blocktype.BIGPLATE))
        {
            BoardPlace[] others = [place.Step(1), place.Step(0), place.Step(1).Step(0)];
            if (others.Any(other => level.TileAt(other) != E_Tiletype.NORMAL || level.BlockAt(other) != E_Blocktype.NONE || level.IsSpawner(other)))
                yield return new LevelProblem("a plate needs three free cells to its right and below", place);
            if (belts.Contains(place) || others.Any(belts.Contains))
                yield return new LevelProblem("a plate can't stand on a belt", place);
        }

        if (level.Presets.Any(static preset => preset.Blocks.Any(static block => block.blocktype == E_Blocktype.BIGPLATE))
            || level.Generators.Any(static spawner => spawner.Choices.Any(static choice => choice is { Category: 'B', KindLetter: 'M' })))
            yield return new LevelProblem("a plate can't come from above");
    }

    private static IEnumerable<LevelProblem> CheckBars(LevelView level)
    {
        var taken = new HashSet<BoardPlace>();
        foreach (BoardPlace[] bar in level.Bars)
        {
            if (bar.Any(place => !place.IsOnGrid || !taken.Add(place)))
                yield return new LevelProblem("a gold bar overlaps another or leaves the grid", bar[0]);
            else if (!_barSizes.Contains((Span(bar, static place => place.Column), Span(bar, static place => place.Row))))
                yield return new LevelProblem("there is no gold bar of this size", bar[0]);
            else if (!bar.Any(place => level.Cells.TryGetValue(place, out BoardCellData? cell) && cell.tilelayeredtype != E_TileLayeredType.NONE))
                yield return new LevelProblem("a gold bar needs a covered cell", bar[0]);
        }
    }

    private static int Span(BoardPlace[] bar, Func<BoardPlace, int> side) => bar.Max(side) - bar.Min(side) + 1;

    private static IEnumerable<LevelProblem> CheckSpawners(LevelView level)
    {
        foreach (LevelPreset preset in level.Presets)
        {
            if (!level.Cells.Keys.Any(place => place.Column == preset.Column && level.IsSpawner(place)))
                yield return new LevelProblem($"column {preset.Column + 1} has first blocks but no spawner", IsAdvice: true);
        }

        foreach (LevelGenerator spout in level.Generators)
        {
            if (!level.IsSpawner(spout.Place))
                yield return new LevelProblem("a spout must be a spawner", spout.Place);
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
            else if (cells.Any(place => !taken.Add(place)))
                yield return new LevelProblem("belts may not share or cross a cell", belt.Start);
        }
    }

    /// <summary>A closed belt ends where it began.</summary>
    private static IEnumerable<BoardPlace> BeltCells(LevelBelt belt)
    {
        BoardPlace place = belt.Start;
        yield return place;
        for (int i = 0; i < belt.Path.Length; i++)
        {
            int way = "DRUL".IndexOf(belt.Path[i]);
            if (way < 0)
                throw new LevelFormatException($"'{belt.Path[i]}' is no way of a belt");
            place = place.Step(way);
            if (place != belt.Start || i < belt.Path.Length - 1)
                yield return place;
        }
    }
}
