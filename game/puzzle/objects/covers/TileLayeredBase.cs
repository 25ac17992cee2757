namespace Gildbrook.Game.Puzzle.Objects.Covers;

/// <summary>What covers a tile. Each hit takes one health; with the last the cover leaves its tile.</summary>
public abstract class TileLayeredBase(E_TileLayeredType type, TileLayeredPropertyBase property) : SteppedBoardObject
{
    private float _stateTimer;

    public E_TileLayeredType type { get; } = type;

    public TileLayeredPropertyBase Property { get; } = property;

    public TileBase? tile { get; private set; }

    public sealed override bool IsStableState => State == E_BlockLayeredState.STABLE;

    public sealed override bool IsReadyToDisposeState => State == E_BlockLayeredState.READYTODISPOSE && !IsStateAnimationPlaying;

    private E_BlockLayeredState State
    {
        get;
        set
        {
            field = value;
            Wake();
        }
    }

    protected virtual string IdleAnimationName => Property.animation_prefix + Property.animation_idle;

    public void AssignTile(TileBase owner) => tile ??= owner;

    public override void SetParam(GameBoardObjectParameter? param) => TakeParam(param, Property);

    public override void SetSkin()
    {
        TakeSkin(Property.skinnamebase, BoardLayer.Tiles);
        PlayIdleAnimation();
    }

    public void SetPop()
    {
        if (Property.isPoppable && IsStableState && health > 0)
            SetPoppingState();
    }

    public void PlayMakeAnimation() => PlayOnce(Property.animation_prefix + Property.animation_make);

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
            PlayIdleAnimation();
            return;
        }

        State = E_BlockLayeredState.READYTODISPOSE;
        TileBase? owner = tile;
        tile = null;
        owner?.DetachTileLayered();
    }

    protected virtual void SetPoppingState()
    {
        State = E_BlockLayeredState.POPPING;
        _stateTimer = IngameSettings.POP_DELAY_TIME;
        PlayOnce(Property.animation_prefix + Property.animation_pop);
        GameSoundManager.PlaySFX(Property.SFX_POP);
        health--;
    }

    protected override void OnAnimationComplete()
    {
        if (IsStableState)
            PlayIdleAnimation();
    }

    protected override float CalculateZOrder(float value) =>
        value - GameEngineConfig.OFFSET_CATEGORY_Z - (GameEngineConfig.OFFSET_TYPE_Z * (int)type);

    private void PlayIdleAnimation() => PlayIdle(IdleAnimationName, Property.isStaticIdle);
}
