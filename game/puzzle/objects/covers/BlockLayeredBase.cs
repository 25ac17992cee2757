namespace Gildbrook.Game.Puzzle.Objects.Covers;

/// <summary>What covers and holds a block: it takes one hit after the other until it is gone.</summary>
public abstract class BlockLayeredBase(E_BlockLayeredType type, BlockLayeredPropertyBase property) : SteppedBoardObject
{
    /// <summary>Seconds a hit takes.</summary>
    private const float PopTime = 0.3f;

    private float _stateTimer;

    public E_BlockLayeredType type { get; } = type;

    public BlockLayeredPropertyBase Property { get; } = property;

    public BlockBase? block { get; private set; }

    public sealed override bool IsStableState => State == E_BlockLayeredState.STABLE;

    public sealed override bool IsReadyToDisposeState => State == E_BlockLayeredState.READYTODISPOSE && !IsStateAnimationPlaying;

    public bool IsCollectEffectNeeded => Property.IsCollectEffect;

    /// <summary>Clips of a cover carry its health: ICEIDLE_2.</summary>
    public virtual string GetIdleAnimationName() => $"{Property.animation_prefix}{Property.animation_idle}_{health}";

    public virtual string GetPopAnimationName() => $"{Property.animation_prefix}{Property.animation_pop}_{health}";

    public virtual string GetBounceAnimationName() => Property.animation_prefix + Property.animation_bounce;

    private E_BlockLayeredState State
    {
        get;
        set
        {
            field = value;
            Wake();
        }
    }

    public override void SetParam(GameBoardObjectParameter? param) => TakeParam(param, Property);

    public override void SetSkin()
    {
        TakeSkin(Property.skinnamebase, BoardLayer.Blocks);
        PlayIdleAnimation();
    }

    public void AssignBlock(BlockBase owner) => block ??= owner;

    public void DetachFromBlock() => block = null;

    public void SetPop()
    {
        if (State == E_BlockLayeredState.POPPING || health <= 0)
            return;

        State = E_BlockLayeredState.POPPING;
        _stateTimer = PopTime;
        PlayPopAnimation();
        GameSoundManager.PlaySFX(Property.SFX_POP);
        health--;
        PlayExternalPopAnimation();
    }

    /// <summary>Leaves its block at once and counts.</summary>
    public void SetSoftTerminate()
    {
        BlockBase? owner = block;
        block = null;
        owner?.DetachBlockLayered();
        State = E_BlockLayeredState.READYTODISPOSE;
    }

    public sealed override void UpdateMe(float delta)
    {
        IsAwake = !IsStableState;
        if (State != E_BlockLayeredState.POPPING)
            return;

        _stateTimer -= delta;
        if (_stateTimer >= 0)
            return;

        if (health > 0)
        {
            State = E_BlockLayeredState.STABLE;
            block?.CheckDrop();
            return;
        }

        BlockBase? owner = block;
        SetSoftTerminate();
        owner?.CheckDrop();
    }

    public virtual void PlayBounceAnimation()
    {
        if (!IsStateAnimationPlaying && health > 0)
            PlayOnce(GetBounceAnimationName());
    }

    protected virtual void PlayExternalPopAnimation()
    {
    }

    protected virtual void PlayIdleAnimation() => PlayIdle(GetIdleAnimationName(), Property.isStaticIdle);

    protected virtual void PlayPopAnimation()
    {
        string clip = GetPopAnimationName();
        if (Figure?.Has(clip) == true)
            PlayOnce(clip);
        else
            visible = false;
    }

    protected override void OnAnimationComplete()
    {
        if (!IsStableState)
            return;

        PlayIdleAnimation();
        block?.CheckDrop();
    }

    protected override float CalculateZOrder(float value) =>
        value - GameEngineConfig.OFFSET_CATEGORY_Z - (GameEngineConfig.OFFSET_TYPE_Z * (int)type);
}
