using Gildbrook.Contract.Calls;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Lobby.Payment;
using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>More coins for the level just won: half as many again for an ad, as many again for jewels. What has been paid for arrives in any case.</summary>
internal static class ClearCoinBoost
{
    private const int FirstJewelLevel = 21;

    public static bool HasAd => !GlobalFunctions.IsOffline && !UserADLimitInfo.IsLimited(Contract.Rules.SPEC_AD_ID.COIN_50_PERCENT);

    public static bool HasJewels => DataManager.UserInfo.GetCurrentGameLevel() >= FirstJewelLevel;

    /// <param name="onCoins">Hears the coins added; 0 when nothing came of it.</param>
    public static void WatchAd(int level, int coins, Action<int> onCoins) => PopupRewardADWait.ShowAd(isEarned =>
    {
        if (isEarned)
            Ask(level, coins, price: 0, onCoins);
        else
            onCoins(0);
    });

    public static void PayJewels(int level, int coins, Action<int> onCoins)
    {
        if (PaymentManager.CheckJewel(DefineValues.ADD_COIN_LEVEL_SUCCESS_JEWEL_PRICE))
            Ask(level, coins, DefineValues.ADD_COIN_LEVEL_SUCCESS_JEWEL_PRICE, onCoins);
        else
            onCoins(0);
    }

    private static void Ask(int level, int coins, int price, Action<int> onCoins) =>
        NetworkMessageFunctions.Net_LevelEnd_ExtraCoins(level, coins, watchAd: price == 0, useCash: price > 0, (isPaid, extra) =>
        {
            if (isPaid)
            {
                if (price > 0)
                    DataManager.MyInfo.SpendCash(price);
                else
                    NetworkMessageFunctions.Net_ADView(TO_SERVER_LOG_ADID.ADD_COIN);
                DataManager.MyInfo.EarnCoin(extra);
            }

            onCoins(isPaid ? extra : 0);
        });
}
