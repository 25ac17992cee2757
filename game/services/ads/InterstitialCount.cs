using Gildbrook.Contract.Rules;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Services.Ads;

/// <summary>After so many won levels the next visit of the lobby begins with an ad, unless the player has ever paid.</summary>
public static class InterstitialCount
{
    public static void AddWonLevel()
    {
        FenLarkGlobalDataStorage store = FenLarkGlobalDataStorage.Instance;
        store.levelSuccessTotalCount++;
        if (!GameOptionInfo.Ad_interstitial_on
            || DataManager.MyInfo.IsPaymentUser
            || UserADLimitInfo.GetADSpec(SPEC_AD_ID.INTERSTITIAL_LEVEL_COUNT_2) is not { ad_activation: 1 } rule
            || store.levelSuccessTotalCount < rule.clear_count
            || DataManager.UserInfo.GetCurrentGameLevel() < rule.unlock_level)
            return;

        store.levelSuccessTotalCount = 0;
        store.canShowInterstitialAD = true;
    }
}
