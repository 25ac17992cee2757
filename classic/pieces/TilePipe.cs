namespace Gildbrook.Classic.Pieces;

/// <summary>Blocks fall through it unseen; its slot sleeps. Only the ends of a row of pipes are open.</summary>
public sealed class TilePipe : Tile
{
    public override void OnBoardPlaced()
    {
        TileSlot slot = ConnectedSlot!;
        if (!IsPipe(slot, 1))
            AddEntrance("tpi_top");
        if (!IsPipe(slot, -1))
            AddEntrance("tpi_bottom");
    }

    private static bool IsPipe(TileSlot slot, int up) => MapDataManager.Instance.getTileSlot(slot.col, slot.row + up)?.ConnectedTile is TilePipe;

    private void AddEntrance(string picture) => Object.Add(new SceneObject(picture) { new BoardSprite(picture) });
}
