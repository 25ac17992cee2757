namespace Gildbrook.Classic.Pieces.Pairs;

/// <summary>
/// Made from two TNTs. Hits 5 × 5 cells, then falls with the blocks and hits 5 × 5 cells again where it comes to rest.
/// </summary>
public sealed class BlockTNTX2 : BlockMix, IDiggingBlock
{
    private Effector? _diggingEffect;

    /// <summary>The piece can fall only after its first explosion.</summary>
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

    /// <summary>Hits all cells up to two cells away. The eight cells around the centre are hit twice.</summary>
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
