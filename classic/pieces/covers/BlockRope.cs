namespace Gildbrook.Classic.Pieces.Covers;

/// <summary>A rope that keeps a block from moving. It loses a hit point whenever the block is matched or hit.</summary>
public sealed class BlockRope : BlockCover, IHPBlock, IMatchingDirectObs
{
    private const int Strongest = 4;
    private const float LastLock = 0.7f;

    private int _hp;

    public void SetHP(int hp)
    {
        _hp = hp;
        SetIcon($"{code}{hp}");
    }

    public int GetHP() => _hp;

    public override void OnMatching(bool useEffect)
    {
        if (_hp <= 0 || ConnectedBlock is not { ConnectedSlot: { } slot } below)
            return;

        App.Sound.Play(_hp == Strongest ? SoundNames.SFX_ROPE_4 : SoundNames.SFX_ROPE_3_1);
        App.Sound.Play(SoundNames.SFX_ROPE);
        string trigger = $"Tick{_hp}";
        if (_hp > 1)
        {
            EffectFactory.Instance.Show("FX_Tick", slot.Object, trigger: trigger, first: below.Icon.PictureName);
            SetHP(_hp - 1);
            return;
        }

        _hp = 0;
        slot.LockByTime(LastLock);
        CollectGoal(isDisplayUpdateRightNow: true);
        Vanish(slot, "FX_Tick", trigger);
        // The effect shows the block where it is, so it must not fall yet.
        below.DropPause(LastLock);
    }

    public override void OnDamageBy(Block? attacker) => OnMatching(useEffect: true);

    public override void OnDamageByItem() => OnMatching(useEffect: true);
}
