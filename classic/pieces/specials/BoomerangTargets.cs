namespace Gildbrook.Classic.Pieces.Specials;

/// <summary>Where a boomerang flies: first what the level's mode asks for, then goals, obstacles, blocks, specials, anything.</summary>
internal static class BoomerangTargets
{
    private static MapDataManager Map => MapDataManager.Instance;

    private static IngameDataStorage Store => IngameDataStorage.Instance;

    /// <param name="from">The cell that it starts from.</param>
    /// <param name="own">The slot that it stands in, if any: never its target.</param>
    public static TileSlot? Find(TileSlot from, TileSlot? own)
    {
        TileSlot? target = Store switch
        {
            { IsSpashMode: true } => FindToPaint(from, own),
            { IsBringDownMode: true } => FindBelowFlamingo(own),
            { IsTileMode: true } => FindIce(own),
            _ => Pick(GoalsLeft(own)),
        };
        return target ?? FindGoal(own) ?? FindObstacle(own) ?? FindFirst(Map.GetAllGeneralBlockTiles(), own) ?? FindFirst(Map.GetAllSpecialBlockTiles(), own)
            ?? Pick(Map.GetAllSlots().Where(slot => slot != own && !slot.IsSleep && !slot.IsEmpty()));
    }

    private static TileSlot? FindToPaint(TileSlot from, TileSlot? own)
    {
        if (!Map.IsSplashTile(from))
            return null;

        TileSlot? target = Pick(Map.GetAllSlots().Where(slot => slot != own
            && slot.currentState == TILE_SLOT_STATE.OPEN
            && !slot.isAlreadyBoomerangTarget
            && !Map.IsSplashTile(slot)
            && slot.ConnectedTile is not { CanBoomerangTarget: false }
            && slot.getBlock() is not BlockMix));
        if (target is not null)
            target.isAlreadyBoomerangTarget = true;
        return target;
    }

    /// <summary>Frees a flamingo, or digs the way below one.</summary>
    private static TileSlot? FindBelowFlamingo(TileSlot? own)
    {
        TileSlot[] flamingos = Shuffle(Map.GetAllSlots().Where(static slot => slot.getBlock() is BlockFlamingo));
        if (Array.Find(flamingos, static slot => slot.getBlock()!.BlockCover is not null && IsTarget(slot, slot.getBlock())) is { } covered)
            return covered;

        foreach (TileSlot flamingo in flamingos)
        {
            for (int row = flamingo.row - 1; row >= 0; row--)
            {
                TileSlot below = Map.getTileSlot(flamingo.col, row)!;
                if (below != own && below.ConnectedTile is not { CanBoomerangTarget: false } && IsTarget(below, below.getBlock()))
                    return below;
            }
        }

        return null;
    }

    /// <summary>Ice that breaks with one hit comes first.</summary>
    private static TileSlot? FindIce(TileSlot? own)
    {
        TileSlot[] ice = [.. Map.GetAllSlots().Where(slot => slot != own && slot.ConnectedTileCover is TileHideCover && slot.getBlock() is not { WasBooTargeted: true })];
        return Pick(ice.Where(static slot => ((TileHideCover)slot.ConnectedTileCover!).hp == 1)) ?? Pick(ice);
    }

    private static TileSlot? FindGoal(TileSlot? own)
    {
        TileSlot[] goals = [.. GoalsLeft(own)];
        return Pick(goals.Where(static slot => slot.getBlock() is BlockObstacle))
            ?? Pick(goals.Where(static slot => slot.getBlock() is SpecialBlock))
            ?? Pick(goals.Where(static slot => slot.getBlock() is GeneralBlock));
    }

    private static IEnumerable<TileSlot> GoalsLeft(TileSlot? own) => Map.GetAllSlots().Where(slot => slot != own
        && !slot.isAlreadyBoomerangTarget
        && slot.getBlock() is { WasBooTargeted: false } block
        && Store.collectGoals.GetValueOrDefault(block.specData.goal_code) > 0);

    private static TileSlot? FindObstacle(TileSlot? own) => Array.Find(
        Shuffle(Map.GetObstacleSlots()),
        slot => slot != own && (IsTarget(slot, slot.getBlock()!.BlockCover) || IsTarget(slot, slot.getBlock())));

    private static TileSlot? FindFirst(IEnumerable<TileSlot> slots, TileSlot? own) =>
        Array.Find(Shuffle(slots), slot => slot != own && IsTarget(slot, slot.getBlock()));

    private static bool IsTarget(TileSlot slot, Block? piece) => piece is { WasBooTargeted: false, CanBoomerangTarget: true }
        && !slot.isAlreadyBoomerangTarget
        && !Store.IsCollectingComplete(piece.specData.goal_code);

    private static TileSlot? Pick(IEnumerable<TileSlot> slots)
    {
        TileSlot[] all = [.. slots];
        return all.Length == 0 ? null : all[App.Current.RulesRandom.Next(all.Length)];
    }

    private static TileSlot[] Shuffle(IEnumerable<TileSlot> slots)
    {
        TileSlot[] all = [.. slots];
        App.Current.RulesRandom.Shuffle(all);
        return all;
    }
}
