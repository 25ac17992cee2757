namespace Gildbrook.Classic.Screens;

/// <summary>The wooden frame around the cells, and their shadow on the room.</summary>
internal static class BoardFrame
{
    /// <summary>From a cell's middle to the middle of the frame, which lies outside the cells.</summary>
    private const float Away = 0.62f;

    /// <summary>The same where the frame runs inside the cell's width.</summary>
    private const float Within = 0.38f;

    /// <summary>The light comes from above.</summary>
    private const float ShadowDrop = 0.34f;

    private static readonly (int X, int Y, float Turn)[] _sides = [(-1, 0, 90), (1, 0, -90), (0, 1, 0), (0, -1, 180)];
    private static readonly (int X, int Y, float Turn)[] _corners = [(-1, 1, 0), (1, 1, -90), (-1, -1, 90), (1, -1, 180)];

    /// <summary>Where the frame turns inwards: above or below a cell, at the side where the next row goes on.</summary>
    private static readonly (int X, int Y, float Turn)[] _innerCorners = [(1, 1, 0), (-1, 1, -90), (-1, -1, 180), (1, -1, 90)];

    public static void Add(BlockBoard board)
    {
        var shadows = new SceneObject("Shadows") { new DrawGroup { Order = (int)BoardLayer.Tile - 1 } };
        var frame = new SceneObject("Frame") { new DrawGroup { Order = (int)BoardLayer.Effect2 - 1 } };
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSlots())
        {
            if (slot.currentState != TILE_SLOT_STATE.BLOCKING)
                Surround(slot, frame, shadows);
        }

        board.Object.Add(shadows);
        board.Object.Add(frame);
    }

    private static void Surround(TileSlot slot, SceneObject frame, SceneObject shadows)
    {
        Put(shadows, "frame_shadow", slot.Place - new Vector2(0, ShadowDrop), 0);
        foreach ((int x, int y, float turn) in _sides)
        {
            if (IsOutside(slot, x, y))
                Put(frame, "frame_edge", slot.Place + new Vector2(Away * x, Away * y), turn);
        }

        foreach ((int x, int y, float turn) in _corners)
        {
            if (IsOutside(slot, x, 0) && IsOutside(slot, 0, y) && IsOutside(slot, x, y))
                Put(frame, "frame_corner", slot.Place + new Vector2(Away * x, Away * y), turn);
        }

        foreach ((int x, int y, float turn) in _innerCorners)
        {
            if (IsOutside(slot, 0, y) && !IsOutside(slot, x, y))
                Put(frame, "frame_inner_corner", slot.Place + new Vector2(Within * x, Away * y), turn);
        }
    }

    private static bool IsOutside(TileSlot slot, int x, int y) =>
        MapDataManager.Instance.getTileSlot(slot.col + x, slot.row + y) is not { currentState: not TILE_SLOT_STATE.BLOCKING };

    private static void Put(SceneObject parent, string picture, Vector2 place, float turn)
    {
        SceneObject part = new SceneObject("Part") { new BoardSprite(picture) }.Place(place);
        part.LocalRotation = turn;
        parent.Add(part);
    }
}
