namespace Gildbrook.Classic.Pieces.Covers;

/// <summary>A pudding that shrinks with each hit and each match beside it. Usually there is a cherry below it.</summary>
public sealed class BlockPudding : BlockCover, IHPBlock, IMatchingAroundObs
{
    private const float FreedSeconds = 0.5f;

    private int _hp;

    /// <summary>
    /// The end of the picture's name. The last two pictures of a pudding show what is below it, and there is a variant
    /// without a cherry.
    /// </summary>
    private string PictureSuffix => ConnectedBlock is BlockCherry || _hp > 2 ? "" : "_1";

    public void SetHP(int hp)
    {
        _hp = hp;
        ShowHits();
    }

    public int GetHP() => _hp;

    public override void ConnectedParentBlock(Block block)
    {
        base.ConnectedParentBlock(block);
        ShowHits();
    }

    public void OnMatchingAround()
    {
        if (_hp <= 0 || ConnectedBlock is not { ConnectedSlot: { } slot } below)
            return;

        string trigger = $"Plumeria{_hp}";
        _hp--;
        if (_hp > 0)
            App.Sound.Play(SoundNames.SFX_PUDDING_6_2);
        ShowBite(slot, trigger + PictureSuffix);
        if (_hp > 0)
        {
            ShowHits();
            return;
        }

        if (below is BlockCherry cherry)
        {
            cherry.Die();
            return;
        }

        below.DestroyBlockCover();
        BlockBoard.Instance.After(FreedSeconds, FreeSlot(slot));
    }

    public override void OnDamageBy(Block? attacker) => OnMatchingAround();

    public override void OnDamageByItem() => OnMatchingAround();

    private void ShowHits() => SetIcon($"{code}{_hp}{PictureSuffix}");

    private void ShowBite(TileSlot slot, string trigger)
    {
        HideIcon();
        EffectFactory.Instance.Show("FX_Plumeria", slot.Object, trigger: trigger, onEnd: InThisLife(ShowIcon));
    }
}
