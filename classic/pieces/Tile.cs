namespace Gildbrook.Classic.Pieces;

/// <summary>
/// Lies in a slot below the blocks: paint, water, a pipe, furniture to be found. Ice lies on top of it as the slot's
/// tile cover. Tiles never move.
/// </summary>
public abstract class Tile : Pooled
{
    private BlockSpec? _spec;

    public BlockSpec specData => _spec ?? throw new InvalidOperationException("A factory gives each tile its spec.");

    public string code => specData.code;

    public TileSlot? ConnectedSlot { get; private set; }

    public bool CanBoomerangTarget => specData.CanBoomerangTarget;

    public virtual void OnFromPool()
    {
    }

    public void SetData(BlockSpec spec)
    {
        _spec = spec;
        ChangePrevLayer();
        Icon.PictureName = spec.code;
    }

    /// <summary>As the level writes it; size and hit points stand in there.</summary>
    public virtual void SetOriginalCode(string levelCode)
    {
    }

    /// <summary>The tile has come to lie in that slot.</summary>
    public virtual void OnAttchedTile(TileSlot slot)
    {
    }

    /// <summary>All tiles of the level lie there: pipes and water look at their neighbours.</summary>
    public virtual void OnBoardPlaced()
    {
    }

    /// <summary>Only covers take hits.</summary>
    public virtual void OnDamage()
    {
    }

    public virtual void OnReturnToPool()
    {
    }

    public void ChangePrevLayer() => ChangeLayer(Enum.Parse<BoardLayer>(specData.default_layer_name), specData.default_order_in_layer);

    internal void ConnecTileSlot(TileSlot? slot) => ConnectedSlot = slot;
}
