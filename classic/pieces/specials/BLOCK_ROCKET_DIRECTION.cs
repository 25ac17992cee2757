namespace Gildbrook.Classic.Pieces.Specials;

public enum BLOCK_ROCKET_DIRECTION
{
    /// <summary>The rocket clears its column.</summary>
    COL = 0,
    ROW = 1,
}
