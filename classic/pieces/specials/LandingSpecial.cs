namespace Gildbrook.Classic.Pieces.Specials;

/// <summary>One of the four kinds that matches make. It shows above its cell until it lands there.</summary>
public abstract class LandingSpecial : SpecialBlock
{
    private const float BoosterLandSeconds = 0.5f;

    private Effector? _placeEffect;

    /// <summary>"FX_Block_R" and its triggers "Block_R…": the letter of the kind.</summary>
    protected abstract string EffectLetter { get; }

    protected abstract string LandingSound { get; }

    protected abstract float LandSeconds { get; }

    protected virtual string LandingTrigger => $"Block_{EffectLetter}_{Matching_Code}b";

    /// <summary>So that it catches the eye among ordinary blocks.</summary>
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
        if (!IsKeptOff())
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

    /// <summary>The slot that it waits above or stands in.</summary>
    protected TileSlot? Cell => MapDataManager.Instance.getTileSlot(col, row);

    protected virtual void GoOffAbove() => Run(col, row);

    /// <summary>Leaves the board for the eye and for its neighbours, while what it has started goes on in its name until <see cref="Retire"/>.</summary>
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
        _placeEffect.Play(trigger, onEnd);
    }

    protected void DropPlaceEffect() => EffectFactory.Instance.ReturnEffect(ref _placeEffect);

    /// <summary>A flamingo stands where it should land: it acts from there and is gone.</summary>
    private bool IsKeptOff()
    {
        if (Cell?.getBlock() is not BlockFlamingo)
            return false;

        DropPlaceEffect();
        GoOffAbove();
        ReleasePlace();
        return true;
    }

    private void Land(float seconds)
    {
        ShowPlaceEffect(LandingTrigger, DropPlaceEffect);
        After(seconds, () =>
        {
            // One may have fallen there since.
            if (!IsKeptOff())
                PlaceEffectComplete();
        });
    }
}
