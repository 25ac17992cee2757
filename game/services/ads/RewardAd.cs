using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Rules;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Services.Ads;

/// <summary>An offer of an ad for a reward at one place of the game.</summary>
/// <param name="Type">The place, as named in analytics events.</param>
/// <param name="Rule">The server's rule that limits the ad. Its views are counted under this rule.</param>
/// <param name="Report">Id under which views are reported to the server.</param>
public sealed record RewardAd(Enum_AD_Type Type, SPEC_AD_ID? Rule = null, TO_SERVER_LOG_ADID? Report = null, bool IsOnceInARun = false)
{
    public static readonly RewardAd Lives = new(Enum_AD_Type.Life_Popup, SPEC_AD_ID.LIFE_ZERO, TO_SERVER_LOG_ADID.ADD_LIFE_5);
    public static readonly RewardAd BonusLives = new(Enum_AD_Type.Life_Popup, Report: TO_SERVER_LOG_ADID.ADD_LIFE_5);
    public static readonly RewardAd BoosterAtStart = new(Enum_AD_Type.Booster_Slide);
    public static readonly RewardAd MovesAtStart = new(Enum_AD_Type.move3_Popup, SPEC_AD_ID.START_3_MOVE, TO_SERVER_LOG_ADID.ADD_3_MOVE);
    public static readonly RewardAd MovesAtEnd = new(Enum_AD_Type.move3_Popup_Ingame, IsOnceInARun: true);
    public static readonly RewardAd Item = new(Enum_AD_Type.Item_Popup);
    public static readonly RewardAd Coins = new(Enum_AD_Type.x2_Coin, Report: TO_SERVER_LOG_ADID.ADD_COIN);

    /// <summary>Whether the ad can be offered. True also while it is still loading, since the player may wait for it.</summary>
    public bool IsOffered =>
        !GlobalFunctions.IsOffline
        && !(Rule is { } rule && UserADLimitInfo.IsLimited(rule))
        && !(IsOnceInARun && FenLarkGlobalDataStorage.Instance.HasGotMoveFromAd);

    /// <summary>Shows the ad, now or when it has loaded.</summary>
    /// <param name="onResult">Called once with whether the reward was earned.</param>
    /// <param name="onNone">Called instead when no ad was started, because none was available or the player did not wait.</param>
    public void Show(Action<bool> onResult, Action? onNone = null)
    {
        onNone ??= () => onResult(false);
        if (GlobalFunctions.IsOffline)
            NoticePopup.ShowConnectionLost();
        if (!IsOffered)
            onNone();
        else if (GoogleMobileAdsManager.Instance.IsReadyRewardAD())
            Watch(onResult);
        else
            WaitFor(onResult, onNone);
    }

    private void WaitFor(Action<bool> onResult, Action onNone)
    {
        AppEventManager.AppEvent_REWARD_AD_LOAD_FAILED(Type);
        AppEventManager.AppEvent_REWARD_AD_WAIT_POPUP(AppEventName.REWARD_AD_START_WAIT, Type);
        PopupManager.Instance.ShowPopup<PopupRewardADWait>(PopupRewardADWait.Build).Set(isReady =>
        {
            AppEventManager.AppEvent_REWARD_AD_WAIT_POPUP(
                isReady ? AppEventName.REWARD_AD_WAIT_AND_WATCH_START : AppEventName.REWARD_AD_CANCEL_WAIT, Type);
            if (isReady)
                Watch(onResult);
            else
                onNone();
        });
    }

    private void Watch(Action<bool> onResult)
    {
        AppEventManager.AppEvent_REWARD_AD_WATCHING_STARTED(Enum_AD_Step.AD_Start, Type);
        GoogleMobileAdsManager.Instance.RewardADRequest(isEarned =>
        {
            if (isEarned)
                Count();
            AppEventManager.AppEvent_REWARD_AD_WATCHING_STARTED(Enum_AD_Step.AD_to_game, Type);
            onResult(isEarned);
        });
    }

    private void Count()
    {
        AppEventManager.AppEvent_REWARD_AD_WATCHING_COMPLETED(Type);
        if (Rule is { } rule)
            UserADLimitInfo.InCreaseViewCount(rule);
        if (Report is { } report)
            NetworkMessageFunctions.Net_ADView(report);
        if (IsOnceInARun)
            FenLarkGlobalDataStorage.Instance.HasGotMoveFromAd = true;
    }
}
