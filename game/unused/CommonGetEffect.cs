using Gildbrook.Contract.Player;
using Gildbrook.Contract.Shop;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Lobby.Rewards.Effects;

namespace Gildbrook.Game.Unused;

/// <summary>The rewards that <see cref="CommonEffectManager"/> can let fly to their place in the lobby.</summary>
public static class CommonGetEffect
{
    public enum E_AssetEffectType
    {
        LIFE,
        ITEM_ERASER,
        ITEM_SCISSOR,
        ITEM_BOOSTER1,
        ITEM_BOOSTER2,
        ITEM_BOOSTER3,
        JEWEL,
        THORNLEA_TOKEN,
    }

    public static void AddGetEffectInLobby(
        this CommonEffectManager effects,
        E_AssetEffectType eType,
        Vector2 startPos,
        Vector2 destPos,
        Action? onComplete = null) => effects.AddGetEffectInLobby(PictureOf(eType), startPos, destPos, onComplete);

    private static string PictureOf(E_AssetEffectType kind) => kind switch
    {
        E_AssetEffectType.LIFE => ItemPictures.Of(ItemAmount.Life),
        E_AssetEffectType.ITEM_ERASER => ItemPictures.Of((int)Enum_ItemIID.Hammer),
        E_AssetEffectType.ITEM_SCISSOR => ItemPictures.Of((int)Enum_ItemIID.Rocket_V),
        E_AssetEffectType.ITEM_BOOSTER1 => ItemPictures.Of((int)BOOSTER_IID.ROCKET),
        E_AssetEffectType.ITEM_BOOSTER2 => ItemPictures.Of((int)BOOSTER_IID.TNT),
        E_AssetEffectType.ITEM_BOOSTER3 => ItemPictures.Of((int)BOOSTER_IID.WILD),
        E_AssetEffectType.JEWEL => "icon_jewel",
        _ => "icon_ticket",
    };
}
