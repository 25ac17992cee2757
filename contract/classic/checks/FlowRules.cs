using Gildbrook.Contract.Levels.Checks;

namespace Gildbrook.Contract.Classic.Checks;

/// <summary>What enters the board, where, and where it can get to.</summary>
internal static class FlowRules
{
    private const int MostWeight = 10_000;
    private const int FewestColors = 3;

    /// <summary>Each blast frees 16 cells: with more, some moves keep the board busy for over a minute, with twice as many for several.</summary>
    private const int MostPercentTNT = 8;

    public static IEnumerable<LevelProblem> Check(ClassicView level) =>
        [.. CheckSpawners(level), .. CheckDrops(level), .. CheckReach(level)];

    private static IEnumerable<LevelProblem> CheckSpawners(ClassicView level)
    {
        if (level.Spawners.Count == 0)
            yield return new LevelProblem("no new blocks enter the board");
        foreach (SlotPlace place in level.Spawners)
        {
            if (!level.Blocks.ContainsKey(place) || level.IsPipe(place))
                yield return At(place, "new blocks can't enter here");
            else if (level.Tables.dicDropRate.GetValueOrDefault(place.Column) is not { } rates || rates.Sum(static rate => (long)rate.percentage) <= 0)
                yield return At(place, "the column has no drop rates");
        }

        Dictionary<int, SlotPlace> tops = level.Blocks.Keys.GroupBy(static place => place.Column)
            .ToDictionary(static column => column.Key, static column => column.MaxBy(static place => place.Row));
        if (level.Spawners.Count != tops.Count || !tops.Values.All(level.Spawners.Contains))
            yield return new LevelProblem("the generators are not the top cells of the columns", IsAdvice: true);
    }

    private static IEnumerable<LevelProblem> CheckDrops(ClassicView level)
    {
        foreach (string code in level.Tables.dicDefaultDropBlocks.Values.SelectMany(static codes => codes).Concat(level.Tables.allDropBlocks).Distinct())
        {
            if (!PieceCodes.IsDrop(code))
                yield return new LevelProblem($"\"{code}\" can't drop into the board");
        }

        foreach (int column in level.Tables.dicDefaultDropBlocks.Keys.Where(column => level.Spawners.All(place => place.Column != column)))
            yield return new LevelProblem($"nothing enters column {column}, its first drops included", IsAdvice: true);
        if (level.Tables.allDropBlockCodeAndCount.Exists(static rate => rate.percentage > MostWeight))
            yield return new LevelProblem($"a drop rate is above {MostWeight}");
        if (level.Tables.allGeneralBlockCodeAndCount.Where(static rate => rate.percentage > 0).DistinctBy(static rate => rate.code).Count() < FewestColors)
            yield return new LevelProblem($"fewer than {FewestColors} colours never come to rest");
        BlockCodeAndCount[] rates = [.. level.Tables.dicDropRate.Values.SelectMany(static rates => rates)];
        long blasts = rates.Where(static rate => rate.code.StartsWith(GameDefine.TNT, StringComparison.Ordinal)).Sum(static rate => (long)rate.percentage);
        if (blasts * 100 > MostPercentTNT * rates.Sum(static rate => (long)rate.percentage))
            yield return new LevelProblem($"with more than {MostPercentTNT} % TNT among the new blocks the board hardly comes to rest");
    }

    private static IEnumerable<LevelProblem> CheckReach(ClassicView level)
    {
        var reached = new HashSet<SlotPlace>();
        var ways = new Stack<SlotPlace>(level.Spawners);
        while (ways.TryPop(out SlotPlace place))
        {
            if (!level.Blocks.TryGetValue(place, out string? block) || block == GameDefine.BLOCK_TOASTER_DEFAULT_CODE || !reached.Add(place))
                continue;

            ways.Push(place.Step(0, -1));
            if (level.IsPipe(place))
                continue;
            ways.Push(place.Step(-1, -1));
            ways.Push(place.Step(1, -1));
        }

        foreach ((SlotPlace place, string block) in level.Blocks)
        {
            if (block != GameDefine.BLOCK_TOASTER_DEFAULT_CODE && !reached.Contains(place))
                yield return At(place, "no new block can get here", isAdvice: true);
        }
    }

    private static LevelProblem At(SlotPlace place, string text, bool isAdvice = false) => new(ClassicView.Say(place, text), IsAdvice: isAdvice);
}
