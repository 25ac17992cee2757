using Gildbrook.Contract.Player;

namespace Gildbrook.Game.Framework;

/// <summary>The pictures of tools and boosters by their ids.</summary>
public static class ItemPictures
{
    public static string Of(int iid) => iid switch
    {
        (int)Enum_ItemIID.Hammer => "icon_hammer",
        (int)Enum_ItemIID.Rocket_V => "icon_hammer_cross",
        (int)BOOSTER_IID.ROCKET => "icon_rocket",
        (int)BOOSTER_IID.TNT => "icon_rainbow",
        (int)BOOSTER_IID.WILD => "special_boomerang",
        _ => "icon_gift",
    };
}
