namespace Gildbrook.Contract.Levels;

public enum E_Tiletype
{
    NONE = 0,
    NORMAL = 1,
    PIPE = 2,
}

public enum E_TileLayeredType
{
    NONE = 0,
    GRASS = 1,
    CARPET = 2,
}

public enum E_Blocktype
{
    NONE = 0,
    NORMAL = 1,
    VERTICAL = 2,
    HORIZONTAL = 3,
    BOMB = 4,
    BONUSBOMB = 5,
    RAINBOW = 6,
    BOOMERANG = 7,
    BRINGDOWN = 8,
    BOX = 9,
    WOODBLOCK = 10,
    SHIELD = 11,
    BUBBLE = 12,
    JACKINTHEBOX = 13,
    BIGPLATE = 14,
    GAMCHO = 15,
    TOYBALL = 16,
    BIGBONUSBOMB = 17,
}

public enum E_BlockLayeredType
{
    NONE = 0,
    SPRINGJAIL = 1,
    SLIME = 2,
    ICE = 3,
}

public enum E_MissionType
{
    NONE = 0,
    GOLDBAR = 1,
}
