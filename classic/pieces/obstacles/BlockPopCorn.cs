namespace Gildbrook.Classic.Pieces.Obstacles;

/// <summary>Popcorn. It bursts at its last hit and then hits the obstacles around it.</summary>
public sealed class BlockPopCorn : WearingObstacle
{
    private const float AttackSeconds = 0.5f;
    private const float FlightSecondsPerCell = 0.08f;

    /// <summary>The picture of a single piece of popcorn, which flies to the goal.</summary>
    private const string Picture = "opo1";

    public override bool CheckBlockCoverOnMatching()
    {
        if (BlockCover is not IMatchingDirectObs cover || BlockCover is BlockRope)
            return base.CheckBlockCoverOnMatching();

        cover.OnMatching(useEffect: true);
        return true;
    }

    /// <summary>Ignores matches beside the popcorn while it is in a bubble or tied with a rope.</summary>
    public override void OnMatchingAround()
    {
        if (BlockCover is not IMatchingDirectObs)
            base.OnMatchingAround();
    }

    public override void OnDamageBy(Block? attacker)
    {
        if (!CheckBlockCoverOnMatching())
            Wear();
    }

    public override void OnDamageByItem() => OnDamageBy(null);

    public override void GiveWayTo(SpecialBlock special)
    {
        SetHP(1);
        Wear();
    }

    protected override void ShowHits() => SetIcon($"{code}{GetHP()}");

    protected override void ShowDamage(TileSlot slot, int hp)
    {
        App.Sound.Play(hp > 1 ? SoundNames.SFX_POPCORN : SoundNames.SFX_POPCORN_ENDING);
        HideIcon();
        slot.Lock();
        Action showAgain = InThisLife(ShowIcon);
        EffectFactory.Instance.Show("FX_Popcorn", slot.Object, trigger: $"popcorn_lv{hp}", onEnd: () =>
        {
            slot.UnLock();
            showAgain();
        });
    }

    protected override void Break(TileSlot slot)
    {
        slot.LockByTime(AttackSeconds);
        foreach (TileSlot around in MapDataManager.Instance.getAround8TileSlot(slot))
        {
            around.LockByTime(AttackSeconds);
            BlockBoard.Instance.After(AttackSeconds, () =>
            {
                if (around.getBlock() is BlockObstacle)
                    around.OnDamageBy(this);
            });
        }

        CollectLater(slot, Picture, FlightSecondsPerCell, bendAt: 0.5f);
        Leave(slot);
    }
}
