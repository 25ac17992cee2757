namespace Gildbrook.Game.Services.Analytics;

/// <summary>Names of the analytics events. They must not be changed, since existing reports use them.</summary>
public static class AppEventName
{
    public const string INITIAL_LAUNCH_FUNNEL = "INITIAL_LAUNCH_FUNNEL";
    public const string FIRST_SESSION_TIME = "FIRST_SESSION_TIME";
    public const string INITIAL_LAUNCH_FUNNEL_OBJ = "INITIAL_LAUNCH_FUNNEL_OBJ";
    public const string LEVEL_STARTED = "LEVEL_STARTED";
    public const string LEVEL_CLEARED = "LEVEL_CLEARED";
    public const string LEVEL_FAILED = "LEVEL_FAILED";
    public const string PURCHASE_STEP = "PURCHASE_STEP";
    public const string PURCHASES = "PURCHASES";
    public const string COIN_EARNED = "COIN_EARNED";
    public const string OBJ_INSTALLED = "OBJ_INSTALLED";
    public const string BUTTON_CLICKED = "BUTTON_CLICKED";
    public const string OBJECT_CHANGE = "OBJECT_CHANGE";
    public const string REWARD_AD_WATCHING_STARTED = "REWARD_AD_WATCHING_STARTED";
    public const string REWARD_AD_WATCHING_COMPLETED = "REWARD_AD_WATCHING_COMPLETED";
    public const string REWARD_AD_LOAD_FAILED = "REWARD_AD_LOAD_FAILED";
    public const string REWARD_AD_START_WAIT = "REWARD_AD_START_WAIT";
    public const string REWARD_AD_WAIT_AND_WATCH_START = "REWARD_AD_WAIT_AND_WATCH_START";
    public const string REWARD_AD_CANCEL_WAIT = "REWARD_AD_CANCEL_WAIT";
    public const string INTERSTITAL_AD_WATCHING_STARTED = "INTERSTITAL_AD_WATCHING_STARTED";
    public const string PP_POPUP_FUNNEL_M_1 = "PP_POPUP_FUNNEL_M_1";
    public const string JEWEL_CONSUMED = "JEWEL_CONSUMED";
    public const string SHARE_CLICKED = "SHARE_CLICKED";
    public const string SESSION_SOUND_CHECK = "SESSION_SOUND_CHECK";
    public const string JEWEL_PURCHASED_M = "JEWEL_PURCHASED_M";
    public const string LEAGUE_ATTEND = "LEAGUE_ATTEND_2";
    public const string MEDAL_POINT_EARNED = "MEDAL_POINT_EARNED_2";
    public const string LEAGUE_ICON_CLICKED = "LEAGUE_ICON_CLICKED_2";
    public const string LEAGUE_RESULT = "LEAGUE_RESULT_2";
}
