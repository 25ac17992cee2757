using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Rules;
using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Classic.Screens.Offers;

/// <summary>Ads on the classic board. Their views are limited by rules of the server.</summary>
internal static class ClassicAds
{
    public static readonly RewardAd Coins = new(Enum_AD_Type.x2_Coin, SPEC_AD_ID.COIN_50_PERCENT, TO_SERVER_LOG_ADID.ADD_COIN);
    public static readonly RewardAd MovesAtEnd = new(
        Enum_AD_Type.move3_Popup_Ingame, SPEC_AD_ID.LEVEL_FAIL_MOVE_3, TO_SERVER_LOG_ADID.ADD_3_MOVE);
    public static readonly RewardAd MovesAtStart = RewardAd.MovesAtStart with { Type = Enum_AD_Type.move3_Popup_Ingame };
}
