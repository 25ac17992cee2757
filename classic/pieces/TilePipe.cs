namespace Gildbrook.Classic.Pieces;

/// <summary>
/// A pipe through which blocks fall unseen. Blocks can't stop in it. Pipes above each other are connected, with
/// openings only at the top and the bottom.
/// </summary>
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

    private static bool IsPipe(TileSlot slot, int up) =>
        MapDataManager.Instance.getTileSlot(slot.col, slot.row + up)?.ConnectedTile is TilePipe;

    private void AddEntrance(string picture) => Object.Add(new SceneObject(picture) { new BoardSprite(picture) });
}
