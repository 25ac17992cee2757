using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Classic;
using Gildbrook.Contract.Player;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.League;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Game.Services.Analytics;

/// <content>All analytics events. The order of their parameters is fixed.</content>
public static partial class AppEventManager
{
    private const string Platform = DefineValues.DeviceType;

    /// <summary>Number of the first step of the level funnel.</summary>
    private const int startCode = 100;

    private static readonly AppState<int> _cutscentCounter = new(static () => 0);

    private static int CappedLevel => DataManager.UserInfo.GetCurrentGameLevel();

    private static int StoredLevel => DataManager.MyInfo.GetCurrentGameLevel();

    private static UserStatisticInfo Statistic => DataManager.StatisticInfo;

    // The first run

    public static void AppEvent_INITIAL_LAUNCH_FUNNEL(string step)
    {
        if (!IsSocialReady || !IsFirstPlay())
            return;

        SendEvent(AppEventName.INITIAL_LAUNCH_FUNNEL, new()
        {
            ["STEP"] = step,
            ["DEVICE_PLATFORM"] = Platform,
            ["IS_INTRO"] = Intro,
        });
    }

    public static void AppEvent_INITIAL_LAUNCH_FUNNEL_forLevelPlay(int currentLevel, bool isStart) => AppEvent_INITIAL_LAUNCH_FUNNEL(
        isStart
            ? $"{startCode + currentLevel - 1:D2}.Level Started{currentLevel}"
            : $"{startCode + currentLevel:D2}.Level Cleared{currentLevel}");

    public static void AppEvent_INITIAL_LAUNCH_FUNNEL_OBJ(string step)
    {
        if (!IsFirstPlay())
            return;

        SendEvent(AppEventName.INITIAL_LAUNCH_FUNNEL_OBJ, new()
        {
            ["STEP"] = $"{_cutscentCounter.Value:D2}.{step}",
            ["PLAYER_UID"] = DataManager.GetTRUID(),
            ["TIME_ELAPSED_SINCE_LAUNCH_IN_SECONDS"] = (int)Math.Round(App.Current.Clock.RealTime),
            ["IS_INTRO"] = Intro,
            ["DEVICE_PLATFORM"] = Platform,
        });
        _cutscentCounter.Value++;
    }

    public static void AppEvent_FIRST_SESSION_TIME(int seconds)
    {
        if (!IsFirstPlay())
            return;

        SendEvent(
            AppEventName.FIRST_SESSION_TIME,
            new() { ["SESSION_TIME_SO_FAR"] = seconds, ["PLAYER_UID"] = DefineValues.DeviceLabel },
            seconds);
    }

    public static void AppEvent_PP_POPUP_FUNNEL_M_1(string step) => SendEvent(AppEventName.PP_POPUP_FUNNEL_M_1, new()
    {
        ["STEP"] = step,
        ["DEVICE_PLATFORM"] = Platform,
        ["DEVICE_LANGUAGE"] = LocalizationText.LanguageName,
    });

    // Ads

    public static void AppEvent_REWARD_AD_LOAD_FAILED(Enum_AD_Type adType) => SendAdEvent(AppEventName.REWARD_AD_LOAD_FAILED, adType);

    /// <param name="step">Name of the event.</param>
    public static void AppEvent_REWARD_AD_WAIT_POPUP(string step, Enum_AD_Type adType) => SendAdEvent(step, adType);

    public static void AppEvent_REWARD_AD_WATCHING_STARTED(Enum_AD_Step step, Enum_AD_Type adType) => SendEvent(
        AppEventName.REWARD_AD_WATCHING_STARTED,
        new() { ["STEP"] = step, ["ACCESSED_BY"] = adType, ["DEVICE_PLATFORM"] = Platform });

    public static void AppEvent_REWARD_AD_WATCHING_COMPLETED(Enum_AD_Type adType) =>
        SendAdEvent(AppEventName.REWARD_AD_WATCHING_COMPLETED, adType);

    public static void AppEvent_INTERSTITAL_AD_WATCHING_STARTED(Enum_AD_Type adType) =>
        SendAdEvent(AppEventName.INTERSTITAL_AD_WATCHING_STARTED, adType);

    private static void SendAdEvent(string eventName, Enum_AD_Type adType) =>
        SendEvent(eventName, new() { ["ACCESSED_BY"] = adType, ["DEVICE_PLATFORM"] = Platform });

    // Levels

    public static void AppEvent_LEVEL_STARTED(int currentLevel, int gameMode) => SendEvent(AppEventName.LEVEL_STARTED, new()
    {
        ["LEVEL_NUMBER"] = currentLevel,
        ["LEVEL_GAME_MODE"] = GameDefine.GetGameModeString(gameMode),
        ["DEVICE_PLATFORM"] = Platform,
        ["PREVIOUSLY_FAIL_COUNT"] = Statistic.current_level_fail_count,
        ["PLAYER_LIFE_REMAINS"] = DataManager.LifeData.life_count + 1,
        ["IS_INTRO"] = Intro,
        ["GOAL_COUNT"] = LevelBeingPlayed?.CountGoalsLeft() ?? -1,
    });

    public static void AppEvent_LEVEL_CLEARED(int currentLevel, int gameMode, int earnCoinTotal, int earnCoinBonus, int playTime) =>
        SendEvent(AppEventName.LEVEL_CLEARED, new()
        {
            ["LEVEL_NUMBER"] = currentLevel,
            ["LEVEL_GAME_MODE"] = GameDefine.GetGameModeString(gameMode),
            ["COIN_EARNED_TOTAL"] = earnCoinTotal,
            ["COIN_BONUS"] = earnCoinBonus,
            ["DEVICE_PLATFORM"] = Platform,
            ["PREVIOUSLY_FAIL_COUNT"] = Statistic.current_level_fail_count,
            ["PLAYTIME_IN_SECONDS"] = playTime,
            ["PLAYER_LIFE_REMAINS"] = DataManager.LifeData.life_count + 1,
            ["IS_INTRO"] = Intro,
        });

    public static void AppEvent_LEVEL_FAILED(int currentLevel, int gameMode, int playTime) => SendEvent(AppEventName.LEVEL_FAILED, new()
    {
        ["LEVEL_NUMBER"] = currentLevel,
        ["LEVEL_GAME_MODE"] = GameDefine.GetGameModeString(gameMode),
        ["DEVICE_PLATFORM"] = Platform,
        ["PREVIOUSLY_FAIL_COUNT"] = Statistic.current_level_fail_count,
        ["PLAYTIME_IN_SECONDS"] = playTime,
        ["IS_INTRO"] = Intro,
    });

    public static void AppEvent_COIN_EARNED(int currentLevel, int coinAmount, bool isNormal) => SendEvent(AppEventName.COIN_EARNED, new()
    {
        ["HOW_MANY_COIN"] = coinAmount,
        ["LEVEL_NUMBER"] = currentLevel,
        ["EARNED_BY"] = isNormal ? "Normal" : "Bonus",
    });

    // Purchases and jewels

    /// <param name="receiptID">-1 when there is none.</param>
    public static void AppEvent_PURCHASE_STEP(string productID, IAP_PURCHASE_STEP step, int receiptID = -1, string restoreError = "")
    {
        OrderedDictionary<string, object> parameters = new() { ["PLAYER_UID"] = DataManager.GetTRUID() };
        if (NameOf(step) is { } name)
            parameters["STEP"] = name;
        parameters["RECEIPT_ID"] = receiptID == -1 ? "N/A" : receiptID;
        parameters["PRODUCT_ID_INTERNAL"] = productID;
        parameters["RESTORE_ERROR"] = restoreError.Length == 0 ? "N/A" : restoreError;
        SendEvent(AppEventName.PURCHASE_STEP, parameters);

        static string? NameOf(IAP_PURCHASE_STEP step) => step switch
        {
            IAP_PURCHASE_STEP.UI_CLICK => "0: BUY_BUTTON CLICK",
            IAP_PURCHASE_STEP.IAP_REQUEST => "1 - 0: IAP_REQUEST",
            IAP_PURCHASE_STEP.IAP_SUCCES => "1 - 1: IAP_SUCCESS",
            IAP_PURCHASE_STEP.IAP_FAIL => "1 - 2: IAP_FAILED",
            IAP_PURCHASE_STEP.PURCHASE_SUCCESS => "2 - 1: PURCHASE_SUCCESS",
            IAP_PURCHASE_STEP.PURCHASE_FAIL => "2 - 2: PURCHASE_FAILED",
            IAP_PURCHASE_STEP.RESTORE_REQUEST => "3 - 1: RESTORE_REQUEST",
            IAP_PURCHASE_STEP.RESTORE_SUCCES => "3 - 2: RESTORE_SUCCESS",
            IAP_PURCHASE_STEP.RESTORE_FAIL => "3 - 3: RESTORE_FAILED",
            _ => null,
        };
    }

    /// <summary>Sends the event of a jewel purchase. Outside of a level, all parameters about the level are -1.</summary>
    public static void AppEvent_PURCHASES(int purchasedJewelCount, string productID, Enum_Purchase_Access_Type accessType)
    {
        LevelBeingPlayed? played = LevelBeingPlayed;
        double daysSinceInstall = (App.Current.Clock.LocalNow.DateTime - DataManager.MyInfo.GetRegDate()).TotalDays;
        SendEvent(AppEventName.PURCHASES, new()
        {
            ["PLAYER_TOTAL_PURCHASE_COUNT"] = Statistic.purchase.totlaPurchaseCount,
            ["PLAYER_LEVEL_HIGHEST_PLAYABLE"] = CappedLevel,
            ["HOW_MANY_JEWELS"] = purchasedJewelCount,
            ["PRODUCT_NAME"] = productID,
            ["PLAYER_UID"] = DataManager.GetTRUID(),
            ["DEVICE_PLATFORM"] = Platform,
            ["IS_INTRO"] = Intro,
            ["LEVEL"] = played?.Level ?? -1,
            ["CONTINUOUS_SUCCESS"] = played is null ? -1 : Statistic.current_level_success_count,
            ["SUCCESSIVE_FAILURE"] = played is null ? -1 : Statistic.current_level_fail_count,
            ["HOW_MANY_GOAL_REMAINS"] = played?.CountGoalsLeft() ?? -1,
            ["PLAYER_DAYS_SINCE_INSTALL"] = daysSinceInstall < 0 ? -1 : daysSinceInstall,
            ["ACCESS_FROM"] = accessType,
        });
    }

    /// <param name="clickMore">Whether the player had to open the list of further products to see it.</param>
    public static void AppEvent_JEWEL_PURCHASED_M(string productID, string productType, int jewelCount, string clickMore) =>
        SendEvent(AppEventName.JEWEL_PURCHASED_M, new()
        {
            ["PLAYER_UID"] = DataManager.GetTRUID(),
            ["PLATFORM"] = Platform,
            ["EPISODE_NUMBER"] = DataManager.EpisodeProgress.currentEpisodeCode,
            ["LEVEL_NUMBER"] = CappedLevel,
            ["PLAYER_TOTAL_PURCHASE_COUNT"] = DataManager.MyInfo.GetPayCount(),
            ["HOW_MANY_JEWELS"] = jewelCount,
            ["PRODUCT_TYPE"] = productType,
            ["PRODUCT_TYPE_SPECIFIC"] = productID,
            ["DID_CLICK_MORE_PRODUCT"] = clickMore,
            ["IS_PARTY_TIME"] = DataManager.ContentsDataInfo.PartyTimeDataOnLogin?.oneClearStep ?? -1,
        });

    public static void AppEvent_JEWEL_CONSUMED(Enum_JewelUseType category, int jewelSpendAmont) =>
        SendEvent(AppEventName.JEWEL_CONSUMED, new()
        {
            ["PLAYER_UID"] = DataManager.GetTRUID(),
            ["PLATFORM"] = Platform,
            ["EPISODE_NUMBER"] = DataManager.CurrentEpisodeCode,
            ["LEVEL_NUMBER"] = StoredLevel,
            ["CATEGORY"] = category,
            ["HOW_MANY_JEWELS"] = jewelSpendAmont,
        });

    // The league

    public static void AppEvent_League_Attend(int leagueType, int memberCount, int point, int rank) => SendEvent(
        AppEventName.LEAGUE_ATTEND,
        new(DescribeLeaguePlayer())
        {
            ["PLAYER_WHICH_LEAGUE"] = leagueType,
            ["PLAYER_LEAGUE_RANK"] = rank,
            ["PLAYER_TOTAL_MEDAL_POINT"] = point,
            ["ROOM_NUMBER_OF_PLAYER"] = memberCount,
        },
        point);

    public static void AppEvent_League_Get_Medal(int medalPoint, bool isMedalBuff)
    {
        if (DataManager.ContentsDataInfo.LeagueInfo is not { } league)
            return;

        LeagueAppevenData played = DataManager.ContentsDataInfo.LeagueAppevenData;
        played.InGameItemStr = string.Concat(
            CountOf("Hammer", played.inGameItem1Count),
            CountOf("Drill", played.inGameItem2Count),
            CountOf("Vacuum", played.inGameItem3Count),
            CountOf("Bomb", played.inGameItem4Count));
        SendEvent(
            AppEventName.MEDAL_POINT_EARNED,
            new(DescribeLeaguePlayer())
            {
                ["MEDAL_POINT_AMOUNT"] = medalPoint,
                ["PLAYER_WHICH_LEAGUE"] = league.myLeagueType,
                ["IS_MEDAL_BUFF_ON"] = isMedalBuff ? "YES" : "NO",
                ["IS_PARTYTIME_ON"] = DataManager.ContentsDataInfo.GetPartyTimeStep(),
                ["PLAYER_TOTAL_MEDAL_POINT"] = league.myLeaguePoint - medalPoint,
                ["IS_CONTINUED"] = played.continueCount,
                ["IS_START_ITEM_USED"] = OrNone(played.levelStartItemStr),
                ["IS_INGAME_ITEM_USED"] = OrNone(played.InGameItemStr),
            },
            medalPoint);

        static string CountOf(string item, int count) => count > 0 ? $"{item}+{count}" : "";
        static string OrNone(string text) => text.Length == 0 ? "NONE" : text;
    }

    public static void AppEvent_League_Icon_Click()
    {
        if (DataManager.ContentsDataInfo.LeagueInfo is not { } league)
            return;

        int clicks = league.GetLeagueIconClickCount();
        SendEvent(
            AppEventName.LEAGUE_ICON_CLICKED,
            new()
            {
                ["PLAYER_UID"] = DataManager.GetTRUID(),
                ["DEVICE_PLATFORM"] = Platform,
                ["DID_PLAYER_LOGGED_IN_AS"] = Account,
                ["PLAYER_LEVEL_HIGHEST_PLAYABLE"] = StoredLevel,
                ["PLAYER_WHICH_LEAGUE"] = league.myLeagueType,
                ["PLAYER_TOTAL_MEDAL_POINT"] = league.myLeaguePoint,
                ["PLAYER_LEAGUE_RANK"] = league.myLank,
                ["LEAGUE_ICON_CLICK_COUNT"] = clicks,
            },
            clicks);
    }

    /// <summary>Sends the result of a league and counts it. Called exactly once for each result.</summary>
    /// <param name="result">1 for a higher tier, -1 for a lower one, anything else for the same tier.</param>
    /// <param name="rewardStr">Empty without a reward.</param>
    public static void AppEvent_League_Reward(int result, int rank, string rewardStr)
    {
        if (DataManager.ContentsDataInfo.LeagueInfo is not { } league)
            return;

        SendEvent(
            AppEventName.LEAGUE_RESULT,
            new(DescribeLeaguePlayer())
            {
                ["PLAYER_FINISHED_LEAGUE"] = league.myLeagueType,
                ["PLAYER_LEAGUE_UP_COUNT"] = league.GetLeagueUpCount(),
                ["PLAYER_LEAGUE_DOWN_COUNT"] = league.GetLeagueDownCount(),
                ["PLAYER_LEAGUE_STAY_COUNT"] = league.GetLeagueStayCount(),
                ["PLAYER_NEXT_LEAGUE"] = league.myLeagueType + (result is 1 or -1 ? result : 0),
                ["IS_LEAGUE_CHANGED"] = result switch { 1 => "UP", -1 => "DOWN", _ => "STAY" },
                ["LEAGUE_LEVEL_PROGERSSION"] = StoredLevel - league.GetLeagueStartLevel(),
                ["PLAYER_TOTAL_MEDAL_POINT"] = league.myLeaguePoint,
                ["PLAYER_LEAGUE_RANK"] = rank,
                ["REWARD_SPECIFIC"] = rewardStr.Length == 0 ? "N/A" : rewardStr,
                ["LEAGUE_ICON_CLICK_COUNT"] = league.GetLeagueIconClickCount(),
            },
            league.myLeaguePoint);
        switch (result)
        {
            case 1:
                league.SetLeagueUpCount();
                break;
            case -1:
                league.SetLeagueDownCount();
                break;
            default:
                league.SetLeagueStayCount();
                break;
        }
    }

    private static OrderedDictionary<string, object> DescribeLeaguePlayer() => new()
    {
        ["PLAYER_UID"] = DataManager.GetTRUID(),
        ["DID_PLAYER_EVER_PAY"] = Payer,
        ["DID_PLAYER_LOGGED_IN_AS"] = Account,
        ["PLAYER_COIN_BALANCE_BEFORE_EVENT"] = DataManager.MyInfo.GetCash(),
        ["PLAYER_LEVEL_HIGHEST_PLAYABLE"] = StoredLevel,
    };

    // Rooms, buttons, sound

    /// <param name="order">The room's numbers, then three digits for its furnished slots, including this one.</param>
    public static void AppEvent_OBJ_INSTALLED(int order, int episodeCode) => SendEvent(
        AppEventName.OBJ_INSTALLED, new() { ["OBJ_ORDER"] = order, ["EPISODE_NUMBER"] = episodeCode, ["PLATFORM"] = Platform });

    public static void AppEvent_OBJECT_CHANGE(int slotID, bool isPayer, int episodeNo) => SendEvent(AppEventName.OBJECT_CHANGE, new()
    {
        ["SLOT_ID"] = slotID,
        ["DID_PLAYER_EVER_PAY"] = isPayer ? "YES" : "NO",
        ["EPISODE_NUMBER"] = episodeNo % 10_000,
    });

    public static void AppEvent_EpisodeShare(int episodeNumber) =>
        SendEvent(AppEventName.SHARE_CLICKED, new() { ["EPISODE_NUMBER"] = episodeNumber, ["DEVICE_PLATFORM"] = Platform });

    public static void AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType buttonType) =>
        SendEvent(AppEventName.BUTTON_CLICKED, new() { ["CATEGORY"] = buttonType });

    public static void AppEvent_SESSION_SOUND_CHECK(string place, int changeCount) => SendEvent(AppEventName.SESSION_SOUND_CHECK, new()
    {
        ["LEVEL_NUMBER"] = CappedLevel,
        ["WHERE_DID_YOU_CHANGED"] = place,
        ["SOUND_CHANGED_STATUS"] = GetSoundStateForAppEvent(),
        ["DID_SOUND_CHANGED_COUNT"] = changeCount,
    });
}
