namespace Gildbrook.Classic.Pieces.Covers;

/// <summary>Eaten up spoon by spoon from outside, most often for the cherry below it.</summary>
public sealed class BlockPudding : BlockCover, IHPBlock, IMatchingAroundObs
{
    private const float FreedSeconds = 0.5f;

    private int _hp;

    /// <summary>Its last two pictures show what lies below.</summary>
    private string EndOfPicture => ConnectedBlock is BlockCherry || _hp > 2 ? "" : "_1";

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
        ShowBite(slot, trigger + EndOfPicture);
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

    private void ShowHits() => SetIcon($"{code}{_hp}{EndOfPicture}");

    private void ShowBite(TileSlot slot, string trigger)
    {
        HideIcon();
        EffectFactory.Instance.Show("FX_Plumeria", slot.Object, trigger: trigger, onEnd: InThisLife(ShowIcon));
    }
}
