namespace Gildbrook.Classic.Pieces;

/// <summary>Flamingos land here. One surface lies over the whole row, made by its leftmost tile.</summary>
public sealed class TileWater : Tile
{
    /// <summary>Width of the surface as it is drawn.</summary>
    private const float SurfaceCells = 9;

    /// <summary>Lets it end at the floor of the cells.</summary>
    private const float SurfaceY = -0.27f;

    public override void OnBoardPlaced()
    {
        TileSlot slot = ConnectedSlot!;
        Icon.IsVisible = false;
        if (IsWater(slot, -1))
            return;

        int length = 1;
        while (IsWater(slot, length))
            length++;
        // Its waves come in from outside and leave there.
        var basin = new Box("Basin", at: ((length - 1) / 2f, 0), size: (length, 2)) { new Mask() };
        slot.Object.Add(basin);
        Effector surface = EffectFactory.Instance.GetEffectByName("FX_BringdownWater", basin);
        surface.Object.LocalPosition = new Vector3(0, SurfaceY, 0);
        surface.Object.LocalScale = new Vector3(length / SurfaceCells, 1, 1);
        surface.Play();
    }

    private static bool IsWater(TileSlot slot, int right) => MapDataManager.Instance.getTileSlot(slot.col + right, slot.row)?.ConnectedTile is TileWater;
}
