using Gildbrook.Contract.Player;
using Gildbrook.Contract.Shop;

namespace Gildbrook.Game.Framework;

/// <summary>Names of the pictures for items that players buy and win.</summary>
public static class ItemPictures
{
    private const int BoxKinds = 4;

    /// <summary>The store's number of the smallest package of jewels. The others follow it.</summary>
    private const int FirstJewels = 7;

    /// <summary>Returns the picture of a tool, a booster or lives.</summary>
    public static string Of(int iid) => iid switch
    {
        (int)Enum_ItemIID.Hammer => "icon_hammer",
        (int)Enum_ItemIID.Rocket_V => "icon_hammer_cross",
        (int)Enum_ItemIID.Rocket_H => "item_cleaner",
        (int)Enum_ItemIID.Bomb => "icon_bomb",
        (int)BOOSTER_IID.ROCKET => "icon_rocket",
        (int)BOOSTER_IID.TNT => "icon_rainbow",
        (int)BOOSTER_IID.WILD => "special_boomerang",
        ItemAmount.Life => "icon_heart",
        >= ItemAmount.FirstUnlimitedLife and <= ItemAmount.LastUnlimitedLife => "icon_life_unlimited",
        _ => "icon_gift",
    };

    /// <param name="kind">Number from 1. The last one is the best.</param>
    public static string OfBox(int kind, bool isOpen) => $"box_{Math.Clamp(kind, 1, BoxKinds)}_{(isOpen ? "open" : "closed")}";

    public static string OfJewels(CashShopInfo jewels) => $"jewels_{jewels.cid - FirstJewels + 1}";
}
