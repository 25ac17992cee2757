using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Rules;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Services.Ads;

/// <summary>
/// Shows an ad at the next visit to the lobby after a certain number of won levels, unless the player has ever paid.
/// </summary>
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

    /// <summary>Counts a lost level of the classic board. When there were enough, an ad follows at once.</summary>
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
