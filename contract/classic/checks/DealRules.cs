using Gildbrook.Contract.Levels.Checks;

namespace Gildbrook.Contract.Classic.Checks;

/// <summary>Checks that the board starts with a possible move and without a match. All problems found here are advice.</summary>
internal static class DealRules
{
    public static IEnumerable<LevelProblem> Check(ClassicView level)
    {
        int[] colors =
        [
            .. level.Tables.allGeneralBlockCodeAndCount
                .Where(static rate => rate.percentage > 0)
                .Select(static rate => rate.code[1] - '0')
                .Distinct(),
        ];
        var deal = new ColorDeal(GameDefine.MAX_COL, GameDefine.MAX_ROW, colors, level.Record.gid);
        foreach ((SlotPlace place, string block) in level.Blocks.Where(cell => IsColored(level, cell.Key)))
        {
            if (PieceCodes.ColorOf(block) is { Length: > 0 } color)
                deal.Fix(place.Index, color[1] - '0');
            else if (PieceCodes.IsRandom(block) || (block.Length == 0 && level.Covers.ContainsKey(place)))
                deal.Open(place.Index);
        }

        return Levels.Checks.DealRules.Check(deal, dealt => HasMove(level, deal, dealt));
    }

    /// <summary>Blocks under acrylic and pudding take no part in matches.</summary>
    private static bool IsColored(ClassicView level, SlotPlace place) =>
        level.IsLoose(place) || level.Covers[place].StartsWith(GameDefine.BLOCK_ROPE_DEFAULT_CODE, StringComparison.Ordinal);

    private static bool HasMove(ClassicView level, ColorDeal deal, int[] colors)
    {
        HashSet<SlotPlace> free = [.. level.Blocks.Keys.Where(place => level.IsLoose(place)
            && (colors[place.Index] > 0 || level.Blocks[place] is GameDefine.UFO or GameDefine.BLOCK_FLAMINGO))];
        return free.Any(place => IsMove(place, place.Step(1, 0)) || IsMove(place, place.Step(0, -1)));

        bool IsMove(SlotPlace place, SlotPlace other) => free.Contains(other)
            && (IsCombination(level.Blocks[place], level.Blocks[other]) || deal.MakesMatch(colors, place.Index, other.Index));
    }

    private static bool IsCombination(string block, string other) =>
        (PieceCodes.IsSpecial(block) && PieceCodes.IsSpecial(other))
        || (GameDefine.UFO == block && other != GameDefine.BLOCK_FLAMINGO)
        || (GameDefine.UFO == other && block != GameDefine.BLOCK_FLAMINGO);
}
