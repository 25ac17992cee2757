namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>Blasts five by five cells, digs itself in, falls, and blasts them again where it has come to rest.</summary>
public sealed class BlockTNTX2 : BlockMix, IDiggingBlock
{
    private Effector? _diggingEffect;

    /// <summary>Only once it has dug itself in.</summary>
    public override bool IsDropEnableBlock => _diggingEffect is not null;

    public bool HasDugIn => true;

    public override void Run()
    {
        Blast();
        _diggingEffect = EffectFactory.Instance.GetEffectByName("FX_Block_TActionB", Object);
        _diggingEffect.Play($"Block_TActionB2_{Matching_Code}");
        DropController.Instance.AddDiggingTNT(this);
    }

    public void BoomDigging()
    {
        Blast();
        DestroyFromTile();
    }

    public override void GiveWayTo(SpecialBlock special)
    {
        DropController.Instance.RemoveDiggingTNT(this);
        BoomDigging();
    }

    public override void OnReturnToPool()
    {
        EffectFactory.Instance.ReturnEffect(ref _diggingEffect);
        base.OnReturnToPool();
    }

    /// <summary>The inner ring is hit twice.</summary>
    private void Blast()
    {
        TileSlot centre = ConnectedSlot!;
        MapDataManager map = MapDataManager.Instance;
        bool paints = map.IsSplashTile(centre);
        centre.LockByTime(GameDefine.TNT_LOCK_TIME);
        BlockBoard.Instance.Shaker.Shake(ShakeType.TNT_X_TNT);
        EffectFactory.Instance.Show("FX_Block_TxTAction", BlockBoard.Instance.Object, centre.Place, $"Block_TxTAction{Matching_Code}");
        TileSlot[] inner = map.getAround8TileSlot(centre);
        foreach (TileSlot slot in inner.Concat(inner.SelectMany(map.getAround8TileSlot).Distinct()).Where(slot => slot != centre).ToArray())
        {
            slot.LockByTime(GameDefine.TNT_LOCK_TIME);
            Hit(slot, paints);
        }
    }
}
