using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Rules;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Services.Analytics;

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

    /// <summary>Lost levels of the classic board are followed by an ad at once, when there have been enough.</summary>
    public static void AddLostLevel()
    {
        FenLarkGlobalDataStorage store = FenLarkGlobalDataStorage.Instance;
        store.levelFailTotalCount++;
        if (!GameOptionInfo.Ad_interstitial_on
            || UserADLimitInfo.IsLimited(SPEC_AD_ID.INTERSTITIAL_LEVEL_FAIL_COUNT_2)
            || store.levelFailTotalCount < UserADLimitInfo.GetADSpec(SPEC_AD_ID.INTERSTITIAL_LEVEL_FAIL_COUNT_2)!.clear_count)
            return;

        store.levelFailTotalCount = 0;
        AppEventManager.AppEvent_INTERSTITAL_AD_WATCHING_STARTED(Enum_AD_Type.Fail_Count);
        GoogleMobileAdsManager.Instance.ShowInterstitial(static isShown =>
        {
            if (isShown)
                NetworkMessageFunctions.Net_ADView(TO_SERVER_LOG_ADID.INTERSTITIAL);
        });
    }
}
