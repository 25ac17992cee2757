namespace Gildbrook.Classic.Pieces;

/// <summary>
/// Water, where flamingos are collected. The leftmost tile of a row draws one surface for all water tiles beside it.
/// </summary>
public sealed class TileWater : Tile
{
    /// <summary>Width of the surface's picture, in cells.</summary>
    private const float SurfaceCells = 9;

    /// <summary>Vertical offset that aligns the lower edge of the surface with that of the cells.</summary>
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
        // The mask cuts off the waves, which move in and out at both ends.
        var basin = new Box("Basin", at: ((length - 1) / 2f, 0), size: (length, 2)) { new Mask() };
        slot.Object.Add(basin);
        Effector surface = EffectFactory.Instance.GetEffectByName("FX_BringdownWater", basin);
        surface.Object.LocalPosition = new Vector3(0, SurfaceY, 0);
        surface.Object.LocalScale = new Vector3(length / SurfaceCells, 1, 1);
        surface.Play();
    }

    private static bool IsWater(TileSlot slot, int right) =>
        MapDataManager.Instance.getTileSlot(slot.col + right, slot.row)?.ConnectedTile is TileWater;
}
