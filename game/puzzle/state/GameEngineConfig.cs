namespace Gildbrook.Game.Puzzle.State;

/// <summary>The board's fixed geometry. One cell is 100 board units.</summary>
public static class GameEngineConfig
{
    public const int MAX_BOARD_COLUMN = 12;
    public const int MAX_BOARD_ROW = 9;
    public const float BOARDCELL_WIDTH = 100;
    public const float BOARDCELL_HEIGHT = 100;

    /// <summary>Scale of the board in the world.</summary>
    public const float TEST_SCALE = 0.7f;
    public const float GAMEBOARD_POSITION_OFFSET_X = 30;
    public const float GAMEBOARD_POSITION_OFFSET_Y = 0;

    /// <summary>Difference in depth between two rows. Lower rows are drawn in front of higher ones.</summary>
    public const float OFFSET_ROW_Z = 1;

    /// <summary>Difference in depth between two types of objects.</summary>
    public const float OFFSET_TYPE_Z = 20;

    /// <summary>Difference in depth between blocks and covers. Covers are drawn in front.</summary>
    public const float OFFSET_CATEGORY_Z = 500;

    public const float GAMCHO_RELEASE_DELAY_TIME = 0.1f;

    /// <summary>In board units per second.</summary>
    public const float PLANE_MOVE_VELOCITY = 500;

    /// <summary>In degrees per second.</summary>
    public const float PLANE_ROTATE_VELOCITY = 320;

    private static readonly AppState<Vector2> _boardOffset = new(() => new Vector2(30, 0));

    /// <summary>Offset that centres the used cells. Set when the board is built.</summary>
    public static Vector2 BoardOffset
    {
        get => _boardOffset.Value;
        set => _boardOffset.Value = value;
    }

    /// <summary>Position of the board's container at rest.</summary>
    public static Vector3 BoardRest => new(BoardOffset + new Vector2(GAMEBOARD_POSITION_OFFSET_X, GAMEBOARD_POSITION_OFFSET_Y), 0);
}
