namespace Gildbrook.Contract.Levels;

/// <summary>Kinds of objects, with the names used in stored levels. The comments describe what players see.</summary>
public enum E_Tiletype
{
    NONE = 0,

    /// <summary>The floor below the blocks.</summary>
    NORMAL = 1,

    /// <summary>A passage through which blocks fall.</summary>
    PIPE = 2,
}

public enum E_TileLayeredType
{
    NONE = 0,

    /// <summary>Grass over gold bars. Matches on it cut it.</summary>
    GRASS = 1,

    /// <summary>Carpet. Matches spread it to further cells.</summary>
    CARPET = 2,
}

public enum E_Blocktype
{
    NONE = 0,

    /// <summary>The coloured blocks: house, bulb, leaf, flower, armchair, drop.</summary>
    NORMAL = 1,

    /// <summary>A vertical line. It clears its column.</summary>
    VERTICAL = 2,

    /// <summary>A horizontal line. It clears its row.</summary>
    HORIZONTAL = 3,

    /// <summary>A bomb.</summary>
    BOMB = 4,

    /// <summary>A bomb with two burning fuses. It is created by combining two lines or two bombs.</summary>
    BONUSBOMB = 5,

    /// <summary>A rainbow ball.</summary>
    RAINBOW = 6,

    /// <summary>A boomerang. It turns into a plane when it is used.</summary>
    BOOMERANG = 7,

    /// <summary>A paint can. It must be brought down to an exit.</summary>
    BRINGDOWN = 8,

    /// <summary>A jelly bear in rubber bands.</summary>
    BOX = 9,

    /// <summary>A wooden box.</summary>
    WOODBLOCK = 10,

    /// <summary>A cushion.</summary>
    SHIELD = 11,

    /// <summary>A bubble. It spreads to other cells.</summary>
    BUBBLE = 12,

    /// <summary>A truck.</summary>
    JACKINTHEBOX = 13,

    /// <summary>A plate of cakes on four cells.</summary>
    BIGPLATE = 14,

    /// <summary>A painted crate with a bird in it.</summary>
    GAMCHO = 15,

    /// <summary>A ball that rolls over the board. Levels can't contain it.</summary>
    TOYBALL = 16,

    /// <summary>A larger bomb, used only by developer tools. Levels can't contain it.</summary>
    BIGBONUSBOMB = 17,
}

public enum E_BlockLayeredType
{
    NONE = 0,

    /// <summary>Ropes.</summary>
    SPRINGJAIL = 1,

    /// <summary>Slime.</summary>
    SLIME = 2,

    /// <summary>Ice.</summary>
    ICE = 3,
}

public enum E_MissionType
{
    NONE = 0,

    /// <summary>A gold bar under the floor.</summary>
    GOLDBAR = 1,
}
