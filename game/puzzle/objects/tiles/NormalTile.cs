namespace Gildbrook.Game.Puzzle.Objects.Tiles;

/// <summary>A tile on which blocks stand.</summary>
public sealed class NormalTile() : TileBase(E_Tiletype.NORMAL, Properties.NORMAL_TILE, BoardLayer.Tiles)
{
    private PoolItemContainer _glow;
    private PoolItemContainer _exit;
    private Action<ClipEnd>? _endGlow;

    public override void AssignBoardCell(BoardCell cell)
    {
        base.AssignBoardCell(cell);
        PlayIdle((cell.Col + cell.Row) % 2 == 0 ? "BGTILE1" : "BGTILE2", isStatic: true);
    }

    /// <summary>Marks the cell as an exit for paint cans.</summary>
    public void ShowExit(DropDirection direction)
    {
        _exit = GameEffectManager.Take("BRINGDOWN", x, y, BoardLayer.OuterEffects);
        _exit.Figure!.Play("BRINGARROW_" + direction.ClipWord(), loops: true);
    }

    /// <summary>Starts a glow, unless one is already playing.</summary>
    public override void PlayGlow()
    {
        if (_glow.IsTaken || !App.Current.HasAudience)
            return;

        _glow = IngameObjectPoolManager.Instance.GetItem(Property.skinnamebase);
        _glow.Skin.LocalPosition = new Vector3(x, y, z - 200);
        GameBoardDisplayManager.Instance.Add(_glow.Skin, BoardLayer.Tiles);
        _glow.Figure!.Play("HIGHLIGHTTILE", onEnd: _endGlow ??= _ => _glow.Release());
    }

    public override void Destroy()
    {
        _glow.Release();
        _exit.Release();
        base.Destroy();
    }
}
