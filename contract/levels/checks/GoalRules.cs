namespace Gildbrook.Contract.Levels.Checks;

/// <summary>A level must be winnable.</summary>
internal static class GoalRules
{
    private const int FewestColors = 3;
    private const int MostGoals = 4;
    private const int HighestWeight = 10_000;

    /// <summary>Of pieces that keep coming.</summary>
    private const int Endless = int.MaxValue;

    public static IEnumerable<LevelProblem> Check(LevelView level)
    {
        if (level.Data.drop_colors.Count < FewestColors)
            yield return new LevelProblem($"fewer than {FewestColors} colours never come to rest");
        if (level.Data.drop_data.Any(static weight => weight is < 0 or > HighestWeight))
            yield return new LevelProblem($"a colour's weight lies between 0 and {HighestWeight}");
        if (level.Data.move < 1)
            yield return new LevelProblem("there are no moves");
        if (level.Goals.Count > MostGoals)
            yield return new LevelProblem($"more than {MostGoals} goals");
        foreach (LevelGoal goal in level.Goals)
        {
            int most = CountSupply(level, goal);
            if (goal.Count < 1 || goal.Count > most)
                yield return new LevelProblem($"{goal.Count} of {goal.Category}{goal.Kind} can't be met, at most {most}");
            if (goal is not { Category: 'B', Kind: (int)E_Blocktype.BRINGDOWN })
                continue;

            if (level.Data.bringdown_max < 1)
                yield return new LevelProblem("cans never come");
            if (!level.Cells.Values.Any(static cell => cell.tileparam?.C == 1))
                yield return new LevelProblem("there is no exit for the cans");
        }
    }

    private static int CountSupply(LevelView level, LevelGoal goal) => goal.Category switch
    {
        'B' => CountBlocks(level, goal),
        'L' => CountCovers(level, (E_BlockLayeredType)goal.Kind),
        'M' when goal.Kind == (int)E_MissionType.GOLDBAR => level.Bars.Count,
        'Y' when goal.Kind == (int)E_TileLayeredType.CARPET => CountCarpet(level),
        // The board does not count these.
        _ => 0,
    };

    private static int CountBlocks(LevelView level, LevelGoal goal)
    {
        var kind = (E_Blocktype)goal.Kind;
        BoardCellData[] found = [.. level.Cells.Values.Where(cell => cell.blocktype == kind)];
        switch (kind)
        {
            case E_Blocktype.NONE:
                return 0;
            case E_Blocktype.NORMAL or E_Blocktype.BOOMERANG or E_Blocktype.HORIZONTAL or E_Blocktype.VERTICAL or E_Blocktype.BOMB or E_Blocktype.RAINBOW:
                return goal.Color <= 0 || level.Data.drop_colors.Contains(goal.Color) ? Endless : 0;
            case E_Blocktype.BUBBLE:
                return found.Length > 0 ? Endless : 0;
            case E_Blocktype.BRINGDOWN:
                // The board sends as many as the goal asks for.
                return Endless;
            case E_Blocktype.GAMCHO:
                return found.Select(static cell => Math.Max(cell.blockparam!.C, 1)).Distinct().Count();
            case E_Blocktype.BIGPLATE:
                return found.Sum(static cell => cell.blockparam!.L > 0 ? cell.blockparam.L : 7);
            default:
                return Add(found.Length, CountSent(level, 'B', choice => BoardCellData.ConvertServerTokenToClientEnumForBlock(choice.KindLetter) == kind)
                    + level.Presets.Sum(preset => preset.Blocks.Count(block => block.blocktype == kind)));
        }
    }

    private static int CountCovers(LevelView level, E_BlockLayeredType kind) => kind == E_BlockLayeredType.NONE ? 0 : Add(
        level.Cells.Values.Count(cell => cell.blocklayeredtype == kind),
        CountSent(level, 'L', choice => BoardCellData.ConvertServerTokenToClientEnumForBlockLayered(choice.KindLetter) == kind));

    /// <summary>Carpet spreads from carpet over all normal cells.</summary>
    private static int CountCarpet(LevelView level)
    {
        int laid = level.Cells.Values.Count(static cell => cell.tilelayeredtype == E_TileLayeredType.CARPET);
        return laid == 0 ? 0 : level.Cells.Values.Count(static cell => cell.tiletype == E_Tiletype.NORMAL) - laid;
    }

    private static int CountSent(LevelView level, char category, Func<GeneratorChoice, bool> isWanted) => (int)Math.Min(
        Endless,
        level.Generators.SelectMany(static spout => spout.Choices)
            .Where(choice => choice.Category == category && choice.Weight > 0 && isWanted(choice))
            .Sum(static choice => (long)Math.Max(choice.MaxCount, 0)));

    private static int Add(int first, int second) => (int)Math.Min((long)first + second, Endless);
}
