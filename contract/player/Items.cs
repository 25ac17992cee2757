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
    ROCKET = 6,
    TNT = 7,
    WILD = 8,
}
