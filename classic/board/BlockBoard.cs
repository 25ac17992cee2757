namespace Gildbrook.Classic.Board;

/// <summary>
/// What slots, pieces and effects lie on. Its own space has one unit a cell, the lowest cell of the first column at
/// (0, 0); the world around it counts pixels, as all screens do.
/// </summary>
public sealed class BlockBoard : SingletonForSceneObject<BlockBoard>
{
    public const float PixelsPerCell = 105;

    /// <summary>Of a full board, in cells.</summary>
    public static readonly Vector2 Middle = new((GameDefine.MAX_COL - 1) / 2f, (GameDefine.MAX_ROW - 1) / 2f);

    public MapAppearAndDisAppearEffect Entrance { get; } = new();

    public BoardShaker Shaker { get; } = new();

    /// <summary>Puts the middle of a full board on this place of the screen.</summary>
    public static SceneObject Build(Vector2 centre)
    {
        var board = new BlockBoard();
        return new SceneObject("BlockBoard") { board, board.Entrance, board.Shaker, new MapDataManager(), new BlockFactory(), new TileFactory(), new EffectFactory() }
            .Place(centre - (Middle * PixelsPerCell), PixelsPerCell);
    }

    /// <summary>Runs whatever becomes of the piece that asked, but ends with the board. Most waits belong to a piece: <see cref="Pooled.After"/>.</summary>
    public void After(float seconds, Action action) => Object.TweenNothing(seconds).OnEnd(action);

    /// <summary>In cells, for something that stands anywhere in the scene.</summary>
    public Vector2 PlaceOf(SceneObject item) => Object.ToLocal(new Vector2(item.Position.X, item.Position.Y));
}
