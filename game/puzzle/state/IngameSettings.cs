namespace Gildbrook.Game.Puzzle.State;

/// <summary>Movement of blocks. Speeds are in board units per second, times in seconds.</summary>
public static class IngameSettings
{
    /// <summary>Number of cells that are searched upwards for a block that will fill a gap.</summary>
    public const int DROP_LOOKAHEAD_DEPTH = 9;
    public const float DROP_DIAGNAL_CORRECTION_FACTOR = 1.4142f;
    public const float DROP_MAXVELOCITY = 3000;
    public const float DROP_ACCELERATION = 1500;

    /// <summary>Fraction of the landing speed with which a block bounces.</summary>
    public const float BOUNCING_VELOCITY_CORRECTION_FACTOR = 0.1f;
    public const float POP_DELAY_TIME = 0.2f;
    public const float SWAP_INITIAL_VELOCITY = 250;
    public const float MERGE_VELOCITY = 1000;
    public const float INVINCIBLE_TIME = 0.2f;
    public const float BELT_VELOCITY = 500;
    public const float MARBLE_MOVE_VELOCITY = 350;
    public const float SHAKE_TIME = 0.6f;
}
