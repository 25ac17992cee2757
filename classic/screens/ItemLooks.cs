using Gildbrook.Contract.Player;

namespace Gildbrook.Classic.Screens;

/// <summary>This board's tools and boosters, some of which are other ones than the live board's under the same numbers.</summary>
internal static class ItemLooks
{
    public static string Of(Enum_ItemIID tool) => tool == Enum_ItemIID.Rocket_V ? "item_drill" : ItemPictures.Of((int)tool);

    /// <summary>What it places.</summary>
    public static string Of(BOOSTER_IID booster) => booster switch
    {
        BOOSTER_IID.ROCKET => "R1_b1",
        BOOSTER_IID.TNT => "T_b1",
        _ => GameDefine.UFO,
    };
}
