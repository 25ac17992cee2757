namespace Gildbrook.Game.Puzzle.Objects.Covers;

/// <summary>A cover of a tile. Blocks stand and fall on it as on the tile itself.</summary>
public abstract class TileLayeredBase(E_TileLayeredType type, TileLayeredPropertyBase property)
    : CoverBase(property, (int)type, BoardLayer.Tiles)
{
    public E_TileLayeredType type { get; } = type;

    public TileLayeredPropertyBase Property { get; } = property;

    public TileBase? tile { get; private set; }

    protected override string IdleAnimationName => Property.animation_prefix + Property.animation_idle;

    protected sealed override string PopAnimationName => Property.animation_prefix + Property.animation_pop;

    protected sealed override float PopTime => IngameSettings.POP_DELAY_TIME;

    public void AssignTile(TileBase owner) => tile ??= owner;

    public sealed override void SetPop()
    {
        if (Property.isPoppable)
            base.SetPop();
    }

    public void PlayMakeAnimation() => PlayOnce(Property.animation_prefix + Property.animation_make);

    protected sealed override void OnHitSurvived() => PlayIdleAnimation();

    protected sealed override void Leave()
    {
        State = E_BlockLayeredState.READYTODISPOSE;
        TileBase? owner = tile;
        tile = null;
        owner?.DetachTileLayered();
    }
}
