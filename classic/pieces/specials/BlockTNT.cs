namespace Gildbrook.Classic.Pieces.Specials;

/// <summary>
/// A TNT. It hits the eight cells around it, falls with the blocks, and hits the cells around it again when it comes to
/// rest.
/// </summary>
public sealed class BlockTNT : LandingSpecial, IDiggingBlock
{
    private const float FirstBlastSeconds = 0.9f;
    private const float BlastSeconds = 0.2f;

    private Effector? _diggingEffect;

    public bool HasDugIn { get; private set; }

    protected override string EffectLetter => "T";

    protected override string LandingSound => SoundNames.SFX_TNT_ATTACHED;

    protected override float LandSeconds => 0.36f;

    protected override IdleMotion Idle => new(1.5f, new Vector2(0.04f, 0.04f));

    /// <summary>A TNT can't match when it has been activated or is about to be.</summary>
    public override bool IsMatchingBlock => currentState != BLOCK_STATE.SUPER && base.IsMatchingBlock;

    public override void SetMatchingCode(string colour)
    {
        base.SetMatchingCode(colour);
        SetIcon($"T_{colour}");
    }

    public override void Run(int col, int row)
    {
        if (currentState != BLOCK_STATE.IDLE)
            return;

        ChangeState(BLOCK_STATE.SUPER);
        App.Sound.Play(SoundNames.SFX_TNT);
        HideIcon();
        ShowBlast("Block_TActionA1");
        _diggingEffect = EffectFactory.Instance.GetEffectByName("FX_Block_TActionB", Object);
        _diggingEffect.Play($"Block_TActionB1_{Matching_Code}", () => _diggingEffect?.Play($"Block_TActionB2_{Matching_Code}"));
        HitAround(FirstBlastSeconds);
        After(FirstBlastSeconds, () => HasDugIn = true);
        DropController.Instance.AddDiggingTNT(this);
    }

    public void BoomDigging()
    {
        if (_diggingEffect is null)
            return;

        EffectFactory.Instance.ReturnEffect(ref _diggingEffect);
        App.Sound.Play(SoundNames.SFX_TNT_SECOND);
        BlastAndGo();
    }

    /// <summary>Explodes at once, because another special needs the slot.</summary>
    public override void GiveWayTo(SpecialBlock special)
    {
        if (_diggingEffect is not null)
        {
            DropController.Instance.RemoveDiggingTNT(this);
            BoomDigging();
        }
        else if (currentState == BLOCK_STATE.IDLE)
        {
            BlastAndGo();
        }
    }

    public override void OnCreateAttack()
    {
        App.Sound.Play(SoundNames.SFX_TNT);
        ShowBlast("Block_TActionA2");
        HitAround(BlastSeconds);
    }

    public override void OnReturnToPool()
    {
        EffectFactory.Instance.ReturnEffect(ref _diggingEffect);
        // The drop phase must not wait for an explosion that won't happen any more.
        DropController.Instance.RemoveDiggingTNT(this);
        HasDugIn = false;
        base.OnReturnToPool();
    }

    protected override void AttackWithoutLanding() => BlastAndGo();

    private void BlastAndGo()
    {
        ChangeState(BLOCK_STATE.ON_ATTACK);
        ShowBlast("Block_TActionA2");
        HitAround(BlastSeconds);
        LeaveSlot();
        Retire(BlastSeconds);
    }

    private void ShowBlast(string trigger)
    {
        BlockBoard.Instance.Shaker.Shake(ShakeType.TNT);
        Hold hold = DropController.Instance.AddDropLockObject(this);
        EffectFactory.Instance.Show(
            "FX_Block_TActionA",
            BlockBoard.Instance.Object,
            new Vector2(col, row),
            $"{trigger}_{Matching_Code}",
            hold.Release);
    }

    private void HitAround(float seconds)
    {
        if (Cell is not { } centre)
            return;

        centre.LockByTime(GameDefine.TNT_LOCK_TIME);
        TileSlot[] around = MapDataManager.Instance.getAround8TileSlot(centre);
        foreach (TileSlot slot in around)
            slot.LockByTime(GameDefine.TNT_LOCK_TIME);
        BlockBoard.Instance.After(seconds, () =>
        {
            bool paints = MapDataManager.Instance.IsSplashTile(centre);
            foreach (TileSlot slot in around)
                Hit(slot, paints);
        });
    }
}
