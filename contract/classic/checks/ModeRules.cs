using Gildbrook.Contract.Levels.Checks;

namespace Gildbrook.Contract.Classic.Checks;

/// <summary>Checks the requirements of each mode, and the numbers of the level.</summary>
internal static class ModeRules
{
    private const int MaxMoves = 50;

    private static readonly (string Code, int Mode)[] _homes =
    [
        (GameDefine.BLOCK_FLAMINGO, GameDefine.BRING_DOWN_MODE),
        (GameDefine.TILE_WATER, GameDefine.BRING_DOWN_MODE),
        (GameDefine.TILE_HIDE_COVER_CODE, GameDefine.TILE_MODE),
        ("tsf", GameDefine.TILE_MODE),
        (GameDefine.TILE_SPLASH_CODE, GameDefine.SPLASH_MODE),
    ];

    public static IEnumerable<LevelProblem> Check(ClassicView level)
    {
        LevelData record = level.Record;
        if (GameDefine.GetGameModeString(record.game_mode).Length == 0)
            yield return new LevelProblem($"there is no mode {record.game_mode}");
        if (record.gid < 1 || record.move < 1)
            yield return new LevelProblem("a level needs a number and at least one move");
        if (record.difficulty is < 0 or > 2)
            yield return new LevelProblem("the difficulty is 0, 1 or 2");
        if (record.move > MaxMoves)
            yield return new LevelProblem($"more than {MaxMoves} moves", IsAdvice: true);
        foreach (LevelProblem problem in CheckHomes(level).Concat(record.game_mode == GameDefine.BRING_DOWN_MODE ? CheckWater(level) : []))
            yield return problem;
    }

    private static IEnumerable<LevelProblem> CheckHomes(ClassicView level)
    {
        foreach ((SlotPlace place, string code) in level.Blocks.Concat(level.Tiles).Concat(level.TileCovers))
        {
            foreach ((string start, int mode) in _homes)
            {
                if (code.StartsWith(start, StringComparison.Ordinal) && mode != level.Record.game_mode)
                    yield return new LevelProblem(ClassicView.Say(place, $"\"{code}\" belongs to mode {mode}"));
            }
        }
    }

    private static IEnumerable<LevelProblem> CheckWater(ClassicView level)
    {
        if (level.Record.bringdown_max_count < 1)
            yield return new LevelProblem("flamingos need a bringdown_max_count of 1 or more");
        foreach (IGrouping<int, SlotPlace> column in level.Blocks.Keys.GroupBy(static place => place.Column))
        {
            if (level.Tiles.GetValueOrDefault(column.MinBy(static place => place.Row)) != GameDefine.TILE_WATER)
                yield return new LevelProblem($"column {column.Key} does not end in water");
            int height = column.Max(static place => place.Row) - column.Min(static place => place.Row) + 1;
            if (height > column.Count() || column.Any(place => level.Blocks[place] == GameDefine.BLOCK_TOASTER_DEFAULT_CODE))
                yield return new LevelProblem(
                    $"column {column.Key}: flamingos stay above the hole or toaster until they are swapped aside", IsAdvice: true);
        }

        foreach (LevelProblem problem in CheckWayToWater(level))
            yield return problem;

        SlotPlace[] water =
        [
            .. level.Tiles
                .Where(static tile => tile.Value == GameDefine.TILE_WATER)
                .Select(static tile => tile.Key)
                .OrderBy(static place => place.Column),
        ];
        if (water.Length > 0 && (water.Any(place => place.Row != water[0].Row) || water[^1].Column - water[0].Column + 1 != water.Length))
            yield return new LevelProblem("the water is not one unbroken row", IsAdvice: true);
    }

    /// <summary>
    /// Checks that flamingos can reach the water. They enter in every column, fall, slide past fixed pieces, and can be
    /// swapped.
    /// </summary>
    private static IEnumerable<LevelProblem> CheckWayToWater(ClassicView level)
    {
        HashSet<SlotPlace> wet = level.Spread(
            level.Tiles.Where(static tile => tile.Value == GameDefine.TILE_WATER).Select(static tile => tile.Key),
            place => level.IsPipe(place) ? [place.Step(0, 1)] : [place.Step(0, 1), .. Sides(place).Where(from => !level.IsPipe(from))]);
        IEnumerable<SlotPlace> flamingos = level.Blocks
            .Where(static cell => cell.Value == GameDefine.BLOCK_FLAMINGO)
            .Select(static cell => cell.Key);
        foreach (SlotPlace place in level.FindFed().Union(flamingos).Where(place => !wet.Contains(place)))
            yield return new LevelProblem(ClassicView.Say(place, "a flamingo can't get from here to the water"));
    }

    private static SlotPlace[] Sides(SlotPlace place) =>
        [place.Step(-1, 1), place.Step(1, 1), place.Step(-1, 0), place.Step(1, 0)];
}
