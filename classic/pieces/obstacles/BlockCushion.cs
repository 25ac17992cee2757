namespace Gildbrook.Classic.Pieces.Obstacles;

/// <summary>A cushion. Rockets can't pass it.</summary>
public sealed class BlockCushion : WearingObstacle
{
    private const float BreakLock = 0.3f;
    private const float FlightSecondsPerCell = 0.1f;

    public override void OnDamageBy(Block? attacker)
    {
        if (!CheckBlockCoverOnDamage(attacker))
            Wear();
    }

    public override void OnDamageByItem()
    {
        if (!CheckBlockCoverOnDamageByItem())
            Wear();
    }

    public override void GiveWayTo(SpecialBlock special)
    {
        if (ConnectedSlot is not { } slot)
            return;

        ShowDamage(slot, GetHP());
        Break(slot);
    }

    protected override void ShowHits() => SetIcon(GetHP() == 1 ? code : "ocu2");

    protected override void ShowDamage(TileSlot slot, int hp)
    {
        App.Sound.Play(SoundNames.SFX_CUSHION);
        HideIcon();
        EffectFactory.Instance.Show("FX_Stainless", slot.Object, trigger: $"Stainless{Math.Min(hp, 2)}", onEnd: InThisLife(ShowIcon));
    }

    protected override void Break(TileSlot slot)
    {
        slot.LockByTime(BreakLock);
        CollectLater(slot, code, FlightSecondsPerCell);
        Leave(slot);
    }
}
