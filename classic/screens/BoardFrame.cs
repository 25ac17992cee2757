using FramePiece = Gildbrook.Game.Puzzle.Looks.FramePiece;

namespace Gildbrook.Classic.Screens;

/// <summary>Adds the wooden frame around the cells, and the shadow that the board casts on the room.</summary>
internal static class BoardFrame
{
    /// <summary>Distance in cells between a cell and its shadow, which is below it because the light comes from above.</summary>
    private const float ShadowDistance = 0.34f;

    public static void Add(BlockBoard board)
    {
        var shadows = new SceneObject("Shadows") { new DrawGroup { Order = (int)BoardLayer.Tile - 1 } };
        var sides = new SceneObject("Sides");
        var corners = new SceneObject("Corners");
        // The corners are last, because they hide the ends of the sides.
        var frame = new SceneObject("Frame") { new DrawGroup { Order = (int)BoardLayer.Effect2 - 1 }, sides, corners };
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSlots())
        {
            if (slot.currentState == TILE_SLOT_STATE.BLOCKING)
                continue;

            Put(shadows, "frame_shadow", slot.Place - new Vector2(0, ShadowDistance), 0);
            foreach (FramePiece piece in FramePiece.Around((x, y) => IsOutside(slot, x, y)))
                Put(piece.IsCorner ? corners : sides, piece.Picture, slot.Place + piece.Place, piece.Turn);
        }

        board.Object.Add(shadows);
        board.Object.Add(frame);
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
