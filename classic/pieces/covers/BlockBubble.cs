namespace Gildbrook.Classic.Pieces.Covers;

/// <summary>A bubble that falls with its block. It pops when the block is matched or hit, and the block stays.</summary>
public sealed class BlockBubble : BlockCover, IMatchingDirectObs
{
    private const float PopSeconds = 0.5f;
    private const float DropPauseSeconds = 0.516f;

    /// <summary>The animation that replaces the still pictures of bubble and block while they fall.</summary>
    private Effector? _dropEffector;

    public override void OnMatching(bool useEffect)
    {
        if (ConnectedBlock is not { ConnectedSlot: { } slot } below)
            return;

        App.Sound.Play(SoundNames.SFX_BUBBLE);
        CollectGoal(isDisplayUpdateRightNow: true);
        slot.LockByTime(PopSeconds);
        below.DropPause(DropPauseSeconds);
        Vanish(slot, "FX_Bubble", "BubblePop_A");
    }

    public override void OnDamageBy(Block? attacker) => OnMatching(useEffect: true);

    public override void OnDamageByItem() => OnMatching(useEffect: true);

    public override void DoDropStartPerform() => ShowFalling("BubbleDrop");

    /// <summary>Plays the bubble's landing instead of the block's bounce.</summary>
    public override bool DoDropEndPerform()
    {
        ShowFalling("BubbleDropEnd", InThisLife(Rest));
        return true;
    }

    public override void OnReturnToPool()
    {
        Rest();
        base.OnReturnToPool();
    }

    private void ShowFalling(string trigger, Action? onEnd = null)
    {
        if (ConnectedBlock is not { } below)
            return;

        _dropEffector ??= EffectFactory.Instance.GetEffectByName("FX_Bubble", below.Object);
        HideIcon();
        _dropEffector.Play(trigger, onEnd, below.Icon.PictureName);
    }

    private void Rest()
    {
        EffectFactory.Instance.ReturnEffect(ref _dropEffector);
        ShowIcon();
    }
}
