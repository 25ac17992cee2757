using Gildbrook.Contract.Player;

namespace Gildbrook.Classic.Screens;

/// <summary>
/// Pictures of the classic board's tools and boosters. Some differ from the live board's items with the same ids.
/// </summary>
internal static class ItemLooks
{
    public static string Of(Enum_ItemIID tool) => tool == Enum_ItemIID.Rocket_V ? "item_drill" : ItemPictures.Of((int)tool);

    /// <summary>Returns the picture of the piece that the booster places.</summary>
    public static string Of(BOOSTER_IID booster) => booster switch
    {
        BOOSTER_IID.ROCKET => "R1_b1",
        BOOSTER_IID.TNT => "T_b1",
        _ => GameDefine.UFO,
    };
}
