using Gildbrook.Contract.Player;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Lobby.Rewards.Effects;

/// <summary>A reward that is shown in the middle of the screen before it flies to its counter.</summary>
public enum AssetEffectType
{
    E_DEFAULT,
    E_MOVE_3,
    E_MOVE_5,
    E_LIFE_UNLIMITED,
    E_JEWEL,
    E_ITEM_1,
    E_ITEM_2,
    E_MOVE_2,
}

/// <param name="Width">Final width of the picture, unless its target has a width.</param>
/// <param name="Delay">Seconds in the middle of the screen.</param>
/// <param name="Seconds">Duration of the flight.</param>
internal readonly record struct AssetGain(string Picture, float Width, float Delay = 1.5333333f, float Seconds = 0.5f)
{
    private const float MovesWidth = 100 / 1.5f;

    /// <summary>Returns null for a type without a picture.</summary>
    public static AssetGain? Of(AssetEffectType type) => type switch
    {
        AssetEffectType.E_MOVE_2 => new("badge_moves_2", MovesWidth),
        AssetEffectType.E_MOVE_3 => new("badge_moves_3", MovesWidth),
        AssetEffectType.E_MOVE_5 => new("badge_moves_5", MovesWidth),
        AssetEffectType.E_LIFE_UNLIMITED => new("icon_life_unlimited", 117),
        AssetEffectType.E_JEWEL => new("icon_jewel", 100, 1.2333333f, 0.8333333f),
        AssetEffectType.E_ITEM_1 => new(ItemPictures.Of((int)Enum_ItemIID.Hammer), 128),
        AssetEffectType.E_ITEM_2 => new(ItemPictures.Of((int)Enum_ItemIID.Rocket_V), 145),
        _ => null,
    };
}
