namespace Gildbrook.Classic.Pieces;

public enum BLOCK_STATE
{
    IDLE = 0,

    /// <summary>It has been hit and is on its way out.</summary>
    ON_DAMAGE = 1,

    /// <summary>A special that has gone off.</summary>
    ON_ATTACK = 2,

    /// <summary>A special that ignores hits, for somebody else sets it off.</summary>
    SUPER = 3,
}
