namespace Gildbrook.Game.Puzzle.Objects.Tiles;

/// <summary>The tile of a cell. It can have one cover, and glows when something happens on it.</summary>
public abstract class TileBase(E_Tiletype type, TilePropertyBase property, BoardLayer layer) : AbstractGameBoardObject
{
    public E_Tiletype type { get; } = type;

    protected TilePropertyBase Property { get; } = property;

    public TileLayeredBase? layered { get; private set; }

    public bool IsCarpeted => layered?.type == E_TileLayeredType.CARPET;

    public bool IsSingleHammerAble => layered?.Property.isSingleHammerable == true;

    /// <summary>
    /// Adds the skin unless effects are skipped (<see cref="App.HasAudience"/>). No rule waits for a tile's clip.
    /// </summary>
    public sealed override void SetSkin()
    {
        if (App.Current.HasAudience)
            TakeSkin(Property.skinnamebase, layer);
    }

    public virtual void AssignBoardCell(BoardCell cell) => boardcell ??= cell;

    public override void Destroy()
    {
        layered?.Destroy();
        layered = null;
        ReleaseSkin();
    }

    public void AttachTileLayered(TileLayeredBase cover)
    {
        if (layered is not null)
            return;

        layered = cover;
        cover.AssignTile(this);
        cover.SetPlace(x, y);
        cover.z = 0;
    }

    public void DetachTileLayered()
    {
        if (layered is not { } cover)
            return;

        layered = null;
        GameState.Instance.CollectTileLayered(cover);
        boardcell?.DispatchEvent(E_BoardCellEvent.TILELAYERED_REMOVED, cover);
    }

    /// <summary>Lays carpet, unless the tile already has a cover.</summary>
    public void SetCarpet()
    {
        if (layered is not null || GameBoardManager.Instance.AllocTileLayeredBase(E_TileLayeredType.CARPET, null) is not { } carpet)
            return;

        AttachTileLayered(carpet);
        carpet.PlayMakeAnimation();
        GameSoundManager.PlaySFX(E_SoundType.OBSTACLE_CARPET_MAKE);
    }

    public void SetPop() => layered?.SetPop();

    public virtual void PlayGlow()
    {
    }

    protected override float CalculateZOrder(float value) => value - (GameEngineConfig.OFFSET_TYPE_Z * (int)type);
}
