namespace Gildbrook.Game.Puzzle.Objects;

/// <summary>What covers a tile: grass or carpet.</summary>
public abstract class TileLayeredBase(E_TileLayeredType type, TileLayeredPropertyBase property) : AbstractGameBoardObject
{
    public E_TileLayeredType type { get; } = type;

    public TileLayeredPropertyBase Property { get; } = property;

    public TileBase? tile { get; private set; }

    public abstract bool IsStableState { get; }

    public abstract bool IsReadyToDisposeState { get; }

    public void AssignTile(TileBase owner) => tile ??= owner;

    public abstract void SetPop();

    public abstract void PlayMakeAnimation();

    public override void SetParam(GameBoardObjectParameter? param) => TakeParam(param, Property);

    protected override float CalculateZOrder(float value) =>
        value - GameEngineConfig.OFFSET_CATEGORY_Z - (GameEngineConfig.OFFSET_TYPE_Z * (int)type);
}
