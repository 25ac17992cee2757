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

    public static bool HasJewels => DataManager.UserInfo.GetCurrentGameLevel() >= FirstJewelLevel;

    /// <param name="onCoins">Hears the coins added; 0 when nothing came of it.</param>
    public static void WatchAd(RewardAd ad, int level, int coins, Action<int> onCoins) => ad.Show(isEarned =>
    {
        if (isEarned)
            NetworkMessageFunctions.Net_LevelEnd_ExtraCoins(level, coins, watchAd: true, useCash: false, (isGiven, extra) => Give(isGiven ? extra : 0));
        else
            onCoins(0);

        // The player may be home already.
        void Give(int extra)
        {
            UILobbyMain.EarnCoin(extra);
            onCoins(extra);
        }
    });

    /// <inheritdoc cref="WatchAd"/>
    public static void PayJewels(int level, int coins, Action<int> onCoins)
    {
        int price = DefineValues.ADD_COIN_LEVEL_SUCCESS_JEWEL_PRICE;
        int extra = 0;
        PaymentManager.Pay(Enum_JewelUseType.X2Coin, price, Ask, Give, () => onCoins(0));

        void Ask(Action<bool> onAnswer) => NetworkMessageFunctions.Net_LevelEnd_ExtraCoins(level, coins, watchAd: false, useCash: true, (isPaid, answer) =>
        {
            extra = answer;
            onAnswer(isPaid);
        });

        void Give()
        {
            DataManager.MyInfo.SpendCash(price);
            DataManager.MyInfo.EarnCoin(extra);
            onCoins(extra);
        }
    }
}
