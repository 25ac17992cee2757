namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>Made from a TNT and a rocket. Pulls in the blocks around it, then clears three rows and three columns.</summary>
public sealed class BlockTNT_Rocket : BlockMix
{
    private const float AroundLock = 2.5f;
    private const float PullSeconds = 0.3f;
    private const float RowsAt = 1.36f;
    private const float ColumnsAt = 0.83f;
    private const int FirstCell = 2;

    public override void Run()
    {
        TileSlot centre = SelectedSlot;
        bool paints = MapDataManager.Instance.IsSplashTile(centre);
        EffectFactory.Instance.Show(
            "FX_Block_RxTAction",
            BlockBoard.Instance.Object,
            centre.Place,
            $"Block_RxTAction_{ColourOf(GameDefine.ROCKET)}");
        List<TileSlot> specials = [];
        foreach (TileSlot slot in MapDataManager.Instance.getAround8TileSlot(centre))
        {
            slot.LockByTime(AroundLock);
            if (slot.getBlock() is not { } block || block is BlockFlamingo)
                continue;

            block.DropPause(AroundLock);
            if (block is SpecialBlock)
                specials.Add(slot);
            else if (block is BlockObstacle || block.BlockCover is not null || !block.IsDropEnableBlock)
                Hit(slot, paints);
            else
                Pull(block, slot, centre, paints);
        }

        Later(RowsAt, () =>
        {
            foreach (TileSlot slot in specials)
                Hit(slot, paints);
            for (int line = -1; line <= 1; line++)
            {
                Strike(new SlotPlace(col, row + line), 1, 0);
                Strike(new SlotPlace(col, row + line), -1, 0);
            }

            Later(ColumnsAt, StrikeColumns);
        });
    }

    private void StrikeColumns()
    {
        float last = 0;
        for (int line = -1; line <= 1; line++)
        {
            last = Math.Max(last, Strike(new SlotPlace(col + line, row), 0, -1));
            last = Math.Max(last, Strike(new SlotPlace(col + line, row), 0, 1));
        }

        Later(last, DestroyFromTile);
    }

    private float Strike(SlotPlace from, int columnStep, int rowStep) =>
        from.IsInBoard ? LineStrike.Run(this, from, columnStep, rowStep, FirstCell, GameDefine.TNT_ROCKET_LOCK_TIME) : 0;

    private void Pull(Block block, TileSlot slot, TileSlot centre, bool paints)
    {
        block.Object.TweenLocalPosition(new Vector3(centre.Place, 0), PullSeconds);
        Later(PullSeconds, block.InThisLife(() => Hit(slot, paints)));
    }
}
