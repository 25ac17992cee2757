namespace Gildbrook.Contract.Player;

/// <summary>Items used during a level.</summary>
public enum Enum_ItemIID
{
    Hammer = 2,
    Rocket_V = 3,
    Rocket_H = 4,
    Bomb = 5,
}

/// <summary>Items chosen before a level.</summary>
public enum BOOSTER_IID
{
    /// <summary>Adds a line and a bomb. On the classic board, a rocket.</summary>
    ROCKET = 6,

    /// <summary>Adds a rainbow ball. On the classic board, TNT.</summary>
    TNT = 7,

    /// <summary>Adds two boomerangs. On the classic board, a flying saucer.</summary>
    WILD = 8,
}
