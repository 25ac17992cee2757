namespace Gildbrook.Classic.Pieces.Specials;

/// <summary>
/// Chooses the target of a boomerang. First comes what the level's mode asks for, then goals, obstacles, blocks,
/// specials and any other piece.
/// </summary>
/// <param name="from">The cell where the boomerang starts. It is never chosen as the target.</param>
internal sealed class BoomerangTargets(TileSlot from)
{
    private static MapDataManager Map => MapDataManager.Instance;

    private static IngameDataStorage Store => IngameDataStorage.Instance;

    public TileSlot? Find()
    {
        TileSlot? target = Store switch
        {
            { IsSpashMode: true } => ReserveCellToPaint(),
            { IsBringDownMode: true } => FindForFlamingo(),
            { IsTileMode: true } => FindIce(),
            _ => Pick(GoalsLeft()),
        };
        return target
            ?? FindGoal()
            ?? FindObstacle()
            ?? FindFirst(Map.GetAllGeneralBlockTiles())
            ?? FindFirst(Map.GetAllSpecialBlockTiles())
            ?? Pick(Map.GetAllSlots().Where(slot => slot != from && !slot.IsSleep && !slot.IsEmpty()));
    }

    /// <summary>Chooses a cell without paint and marks it, so that no other boomerang flies there.</summary>
    private TileSlot? ReserveCellToPaint()
    {
        if (!Map.IsSplashTile(from))
            return null;

        TileSlot? target = Pick(Map.GetAllSlots().Where(slot => slot != from
            && slot.currentState == TILE_SLOT_STATE.OPEN
            && !slot.isAlreadyBoomerangTarget
            && !Map.IsSplashTile(slot)
            && slot.ConnectedTile is not { CanBoomerangTarget: false }
            && slot.getBlock() is not BlockMix));
        if (target is not null)
            target.isAlreadyBoomerangTarget = true;
        return target;
    }

    /// <summary>Finds a covered flamingo, or a piece below a flamingo that can be removed to let it fall.</summary>
    private TileSlot? FindForFlamingo()
    {
        TileSlot[] flamingos = Shuffle(Map.GetAllSlots().Where(static slot => slot.getBlock() is BlockFlamingo));
        if (Array.Find(flamingos, static slot => slot.getBlock()!.BlockCover is not null && IsTarget(slot, slot.getBlock())) is { } covered)
            return covered;

        foreach (TileSlot flamingo in flamingos)
        {
            for (int row = flamingo.row - 1; row >= 0; row--)
            {
                TileSlot below = Map.getTileSlot(flamingo.col, row)!;
                if (below != from && below.ConnectedTile is not { CanBoomerangTarget: false } && IsTarget(below, below.getBlock()))
                    return below;
            }
        }

        return null;
    }

    /// <summary>Finds ice, preferably with one hit point left.</summary>
    private TileSlot? FindIce()
    {
        TileSlot[] ice =
        [
            .. Map
                .GetAllSlots()
                .Where(slot => slot != from && slot.ConnectedTileCover is TileHideCover && slot.getBlock() is not { WasBooTargeted: true }),
        ];
        return Pick(ice.Where(static slot => ((TileHideCover)slot.ConnectedTileCover!).hp == 1)) ?? Pick(ice);
    }

    private TileSlot? FindGoal()
    {
        TileSlot[] goals = [.. GoalsLeft()];
        return Pick(goals.Where(static slot => slot.getBlock() is BlockObstacle))
            ?? Pick(goals.Where(static slot => slot.getBlock() is SpecialBlock))
            ?? Pick(goals.Where(static slot => slot.getBlock() is GeneralBlock));
    }

    private IEnumerable<TileSlot> GoalsLeft() => Map.GetAllSlots().Where(slot => slot != from
        && !slot.isAlreadyBoomerangTarget
        && slot.getBlock() is { WasBooTargeted: false } block
        && Store.collectGoals.GetValueOrDefault(block.specData.goal_code) > 0);

    private TileSlot? FindObstacle() => Array.Find(
        Shuffle(Map.GetObstacleSlots()),
        slot => slot != from && (IsTarget(slot, slot.getBlock()!.BlockCover) || IsTarget(slot, slot.getBlock())));

    private TileSlot? FindFirst(IEnumerable<TileSlot> slots) =>
        Array.Find(Shuffle(slots), slot => slot != from && IsTarget(slot, slot.getBlock()));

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
