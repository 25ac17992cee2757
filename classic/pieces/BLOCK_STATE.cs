namespace Gildbrook.Classic.Pieces;

public enum BLOCK_STATE
{
    IDLE = 0,

    /// <summary>The piece has been hit and is being removed.</summary>
    ON_DAMAGE = 1,

    /// <summary>A special that has been activated.</summary>
    ON_ATTACK = 2,

    /// <summary>A special that ignores hits, because it is already certain to attack.</summary>
    SUPER = 3,
}
