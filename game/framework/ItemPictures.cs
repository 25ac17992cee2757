using Gildbrook.Contract.Player;

namespace Gildbrook.Game.Framework;

/// <summary>The pictures of tools, boosters and lives by their ids.</summary>
public static class ItemPictures
{
    public static string Of(int iid) => iid switch
    {
        (int)Enum_ItemIID.Hammer => "icon_hammer",
        (int)Enum_ItemIID.Rocket_V => "icon_hammer_cross",
        (int)Enum_ItemIID.Rocket_H => "icon_rocket",
        (int)Enum_ItemIID.Bomb => "icon_bomb",
        (int)BOOSTER_IID.ROCKET => "icon_rocket",
        (int)BOOSTER_IID.TNT => "icon_rainbow",
        (int)BOOSTER_IID.WILD => "special_boomerang",
        18 => "icon_heart",
        >= 19 and <= 21 => "icon_life_unlimited",
        _ => "icon_gift",
    };
}
