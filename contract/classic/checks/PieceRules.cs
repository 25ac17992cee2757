using Gildbrook.Contract.Levels.Checks;

namespace Gildbrook.Contract.Classic.Checks;

/// <summary>Checks which pieces may be placed on or under each other.</summary>
internal static class PieceRules
{
    public static IEnumerable<LevelProblem> Check(ClassicView level) =>
        [.. CheckCovers(level), .. CheckBlocks(level), .. CheckFurniture(level)];

    private static IEnumerable<LevelProblem> CheckCovers(ClassicView level)
    {
        foreach ((SlotPlace place, string cover) in level.Covers)
        {
            string block = level.Blocks[place];
            bool isMatched = block is "" or GameDefine.BLOCK_RANDOM || PieceCodes.ColorOf(block).Length > 0 || PieceCodes.IsRandom(block);
            bool isPudding = cover.StartsWith(GameDefine.BLOCK_PUDDING_DEFAULT_CODE, StringComparison.Ordinal);
            if (level.IsPipe(place) || block is GameDefine.BLOCK_TOASTER_DEFAULT_CODE or GameDefine.BLOCK_LOCKED
                || (block == GameDefine.BLOCK_CHERRY && !isPudding))
            {
                yield return At(place, $"\"{cover}\" can't lie here");
            }
            else if ((cover.StartsWith(GameDefine.BLOCK_ROPE_DEFAULT_CODE, StringComparison.Ordinal) || cover == GameDefine.BLOCK_BUBBLE)
                && !isMatched)
            {
                yield return At(place, $"nothing can remove \"{cover}\" from \"{block}\"");
            }
        }
    }

    private static IEnumerable<LevelProblem> CheckBlocks(ClassicView level)
    {
        foreach ((SlotPlace place, string block) in level.Blocks)
        {
            if (block == GameDefine.BLOCK_CHERRY && !level.Covers.ContainsKey(place))
                yield return At(place, "a cherry needs a pudding");
            if (level.IsPipe(place)
                && (block.Length > 0 || !level.Blocks.ContainsKey(place.Step(0, 1)) || !level.Blocks.ContainsKey(place.Step(0, -1))))
                yield return At(place, "a pipe holds nothing and has cells above and below");
            if (level.TileCovers.ContainsKey(place) && (block == GameDefine.BLOCK_TOASTER_DEFAULT_CODE || level.IsPipe(place)))
                yield return At(place, "ice under this piece can never break");
        }
    }

    private static IEnumerable<LevelProblem> CheckFurniture(ClassicView level)
    {
        var taken = new HashSet<SlotPlace>();
        foreach ((SlotPlace corner, string code) in level.Tiles.Where(static tile => LevelDataParser.CheckSofa(tile.Value)))
        {
            SlotPlace[] cells =
            [
                .. Enumerable.Range(0, code[^2] - '0').SelectMany(_ => Enumerable.Range(0, code[^1] - '0'), (x, y) => corner.Step(x, -y)),
            ];
            if (!cells.Any(level.TileCovers.ContainsKey) || !cells.All(level.Blocks.ContainsKey))
                yield return At(corner, "furniture lies on the board, at least partly under ice");
            if (!cells.All(taken.Add))
                yield return At(corner, "furniture overlaps");
        }
    }

    private static LevelProblem At(SlotPlace place, string text) => new(ClassicView.Say(place, text));
}
