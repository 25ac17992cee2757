namespace Gildbrook.Classic.Pieces;

/// <summary>Flamingos land here. One surface lies over the whole row, made by its leftmost tile.</summary>
public sealed class TileWater : Tile
{
    public override void OnBoardPlaced()
    {
        TileSlot slot = ConnectedSlot!;
        Icon.IsVisible = false;
        if (IsWater(slot, -1))
            return;

        int length = 1;
        while (IsWater(slot, length))
            length++;
        Effector surface = EffectFactory.Instance.GetEffectByName("FX_BringdownWater", slot.Object);
        surface.Object.LocalPosition = new Vector3((length - 1) / 2f, 0, 0);
        surface.Object.LocalScale = new Vector3(length, 1, 1);
        surface.Play();
    }

    private static bool IsWater(TileSlot slot, int right) => MapDataManager.Instance.getTileSlot(slot.col + right, slot.row)?.ConnectedTile is TileWater;
}
