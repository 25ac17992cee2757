namespace Gildbrook.Classic.Pieces.Covers;

/// <summary>
/// A transparent cover that takes hits, also from matches beside it. The piece below can't match or be hit until the
/// cover breaks.
/// </summary>
public sealed class BlockAcrylic : BlockCover, IHPBlock, IMatchingAroundObs
{
    private int _hp;

    public void SetHP(int hp)
    {
        _hp = hp;
        SetIcon($"{code}{hp}");
    }

    public int GetHP() => _hp;

    public void OnMatchingAround()
    {
        if (_hp <= 0 || ConnectedBlock is not { ConnectedSlot: { } slot } below)
            return;

        if (_hp > 1)
        {
            App.Sound.Play(SoundNames.SFX_ACRYLIC_2);
            EffectFactory.Instance.Show("FX_Acrylic", slot.Object, trigger: "Acrylic2");
            SetHP(_hp - 1);
            return;
        }

        _hp = 0;
        App.Sound.Play(SoundNames.SFX_ACRYLIC_1);
        EffectFactory.Instance.Show("FX_Acrylic", slot.Object, trigger: "Acrylic1", onEnd: FreeSlot(slot));
        CollectGoal(isDisplayUpdateRightNow: true);
        below.DestroyBlockCover();
        below.Nod();
    }

    public override void OnDamageBy(Block? attacker) => OnMatchingAround();

    public override void OnDamageByItem() => OnMatchingAround();
}
