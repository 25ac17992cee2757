using Gildbrook.Contract.Player;

namespace Gildbrook.Classic.Tools;

/// <summary>Applies the player's tools to the board: hammer, drill, vacuum cleaner and bomb.</summary>
internal static class HardItem
{
    private const float SweepInterval = 0.1f;

    /// <summary>Seconds from the start of the hammer's effect until it hits.</summary>
    private const float HammerHitDelay = 0.35f;
    private const float FirstSweepDelay = 0.3f;
    private const float BombHitDelay = 0.5f;

    /// <summary>Uses the tool on a slot. Returns the seconds until it has finished.</summary>
    public static float Use(Enum_ItemIID item, TileSlot slot) => item switch
    {
        Enum_ItemIID.Hammer => UseHammer(slot),
        Enum_ItemIID.Rocket_V =>
            Sweep(slot, SoundNames.SFX_ITEM_DRILL, "FX_ItemDrill", new Vector2(slot.col, 3.5f), BIGQUERY_ACTION.USE_DRILL, isColumn: true),
        Enum_ItemIID.Rocket_H => Sweep(
            slot,
            SoundNames.SFX_ITEM_VACCUM,
            "FX_ItemVacuum",
            new Vector2(4, slot.row),
            BIGQUERY_ACTION.USE_CLEANER,
            isColumn: false),
        Enum_ItemIID.Bomb => UseBomb(slot),
        _ => throw new ArgumentOutOfRangeException(nameof(item)),
    };

    private static float UseHammer(TileSlot slot)
    {
        EffectFactory.Instance.Show("FX_ItemHammer", BlockBoard.Instance.Object, slot.Place);
        BlockBoard.Instance.After(HammerHitDelay, () =>
        {
            IngameDataStorage.Instance.SaveBigqueryData(BIGQUERY_ACTION.USE_HAMMER);
            App.Current.Sound.Play(SoundNames.SFX_ITEM_HAMMER);
            slot.OnDamgeByItem();
        });
        return EffectTable.Find("FX_ItemHammer", "")!.Seconds;
    }

    /// <summary>
    /// Hits the whole column from the top down, or the whole row from right to left. If it meets a painted cell, it
    /// paints the cells after it.
    /// </summary>
    private static float Sweep(TileSlot aimed, string sound, string effect, Vector2 place, BIGQUERY_ACTION record, bool isColumn)
    {
        App.Current.Sound.Play(sound);
        EffectFactory.Instance.Show(effect, BlockBoard.Instance.Object, place);
        IngameDataStorage.Instance.SaveBigqueryData(record);
        bool paints = false;
        for (int step = 0; step < GameDefine.MAX_ROW; step++)
        {
            int line = GameDefine.CURRENT_MAX_ROW - step;
            TileSlot slot = MapDataManager.Instance.getTileSlot(isColumn ? aimed.col : line, isColumn ? line : aimed.row)!;
            bool isPainted = paints;
            paints |= MapDataManager.Instance.IsSplashTile(slot);
            if (!isColumn)
                slot.Lock();
            BlockBoard.Instance.After(FirstSweepDelay + (step * SweepInterval), () =>
            {
                slot.LockByTime(GameDefine.ROCKET_LOCK_TIME);
                if (isPainted)
                    slot.AddSplashTile();
                slot.OnDamgeByItem();
            });
        }

        return EffectTable.Find(effect, "")!.Seconds;
    }

    /// <summary>Hits the 5 × 5 cells around the aimed slot. Paints them if that slot is painted.</summary>
    private static float UseBomb(TileSlot aimed)
    {
        EffectFactory.Instance.Show("FX_ItemBomb", BlockBoard.Instance.Object, aimed.Place);
        BlockBoard.Instance.After(BombHitDelay, () =>
        {
            IngameDataStorage.Instance.SaveBigqueryData(BIGQUERY_ACTION.USE_ITEM_TNT);
            App.Current.Sound.Play(SoundNames.SFX_ITEM_TNT);
            MapDataManager map = MapDataManager.Instance;
            bool paints = map.IsSplashTile(aimed);
            TileSlot[] inner = [.. map.getAround8TileSlot(aimed), aimed];
            foreach (TileSlot slot in inner.Union(inner.SelectMany(map.getAround8TileSlot)).ToArray())
            {
                slot.LockByTime(GameDefine.ROCKET_LOCK_TIME);
                if (paints)
                    slot.AddSplashTile();
                slot.OnDamgeByItem();
            }
        });
        return BombHitDelay + GameDefine.TNT_LOCK_TIME;
    }
}
