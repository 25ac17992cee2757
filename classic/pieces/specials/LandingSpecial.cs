namespace Gildbrook.Classic.Pieces.Specials;

/// <summary>
/// A special that is made by a match: rocket, boomerang, TNT or UFO. It is shown above its slot until the board is at
/// rest, and then lands there.
/// </summary>
public abstract class LandingSpecial : SpecialBlock
{
    private const float BoosterLandSeconds = 0.5f;

    private Effector? _placeEffect;

    /// <summary>The letter of the kind in the names of its effects, such as "R" in "FX_Block_R".</summary>
    protected abstract string EffectLetter { get; }

    protected abstract string LandingSound { get; }

    protected abstract float LandSeconds { get; }

    protected virtual string LandingTrigger => $"Block_{EffectLetter}_{Matching_Code}b";

    /// <summary>The animation that makes the special stand out among ordinary blocks.</summary>
    protected abstract IdleMotion Idle { get; }

    public override void ShowFromPool()
    {
        base.ShowFromPool();
        PlayIdleAnimation();
    }

    public override void AddBlockCover(BlockCover cover)
    {
        base.AddBlockCover(cover);
        Icon.Idle = null;
    }

    public override void DisconnectBlockCover()
    {
        base.DisconnectBlockCover();
        PlayIdleAnimation();
    }

    public override void DestroyBlockCover()
    {
        base.DestroyBlockCover();
        PlayIdleAnimation();
    }

    public override void OnMatching(bool useEffect)
    {
        if (!CheckBlockCoverOnMatching())
            Run();
    }

    public override void OnDamageBy(Block? attacker)
    {
        if (CheckBlockCoverOnDamage(attacker) || currentState == BLOCK_STATE.SUPER)
            return;

        base.OnDamageBy(attacker);
        Run();
    }

    public override void OnDamageByItem() => OnDamageBy(null);

    public override void Run()
    {
        if (ConnectedSlot is { } slot)
            Run(slot.col, slot.row);
    }

    public override void PlayPlaceReadyEffect()
    {
        base.PlayPlaceReadyEffect();
        ShowPlaceEffect($"Block_{EffectLetter}_{Matching_Code}a");
    }

    public override void PlaceOnBoard()
    {
        App.Sound.Play(LandingSound);
        if (!AttackIfBlocked())
            Land(LandSeconds);
    }

    public override void PlaceOnBoardByStartItem()
    {
        HoldPlace();
        Land(BoosterLandSeconds);
    }

    public override void OnReturnToPool()
    {
        DropPlaceEffect();
        base.OnReturnToPool();
    }

    protected void PlayIdleAnimation() => Icon.Idle = Idle;

    /// <summary>The special's slot, or the slot where it is going to land.</summary>
    protected TileSlot? Cell => MapDataManager.Instance.getTileSlot(col, row);

    protected virtual void AttackWithoutLanding() => Run(col, row);

    /// <summary>
    /// Removes the special from its slot and hides it. Its attack goes on, so it returns to its pool only later, by
    /// <see cref="Retire"/>.
    /// </summary>
    protected void LeaveSlot()
    {
        CollectCover();
        ConnectedSlot?.disconnectBlock();
        Object.Hide();
    }

    protected void Retire(float seconds)
    {
        Hold hold = DropController.Instance.AddDropLockObject(this);
        BlockBoard.Instance.After(seconds, () =>
        {
            BlockFactory.Instance.ReturnBlock(this);
            hold.Release();
        });
    }

    protected void ShowPlaceEffect(string trigger, Action? onEnd = null)
    {
        if (Cell is not { } slot)
            return;

        _placeEffect ??= EffectFactory.Instance.GetEffectByName($"FX_Block_{EffectLetter}", slot.Object);
        _placeEffect.Play(trigger, onEnd, Icon.PictureName);
    }

    protected void DropPlaceEffect() => EffectFactory.Instance.ReturnEffect(ref _placeEffect);

    /// <summary>Activates the special if it can't land because of a flamingo in the slot. Returns whether it did.</summary>
    private bool AttackIfBlocked()
    {
        if (Cell?.getBlock() is not BlockFlamingo)
            return false;

        DropPlaceEffect();
        AttackWithoutLanding();
        ReleasePlace();
        return true;
    }

    private void Land(float seconds)
    {
        ShowPlaceEffect(LandingTrigger, DropPlaceEffect);
        After(seconds, () =>
        {
            // A flamingo may have fallen into the slot meanwhile.
            if (!AttackIfBlocked())
                PlaceEffectComplete();
        });
    }
}
