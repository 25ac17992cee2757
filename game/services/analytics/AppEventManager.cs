using System.Globalization;
using Gildbrook.Game.Data;
using Gildbrook.Game.Services.Social;

namespace Gildbrook.Game.Services.Analytics;

/// <summary>The level on the board, and the number of its remaining goals.</summary>
public sealed record LevelBeingPlayed(int Level, Func<int> CountGoalsLeft);

/// <summary>
/// Sends analytics events. The social network gets the parameters as they are. The analytics service gets them as
/// texts, and only when it is ready. The other part of this class lists all events.
/// </summary>
public static partial class AppEventManager
{
    /// <summary>Max number of parameters that the analytics service accepts per event.</summary>
    private const int MaxAnalyticsParameters = 25;

    private const string FirstOpenKey = "FirstOpen";
    private const int SessionStepSeconds = 5;

    private static readonly AppState<EventJournal> _journal = new(static () => new EventJournal());
    private static readonly AppState<bool> _isFirstPlay = new(static () => false);
    private static readonly AppState<bool> _isSocialReady = new(static () => false);
    private static readonly AppState<bool> _fireBaseInitialized = new(static () => false);
    private static readonly AppState<bool> _hasSentSoundSetting = new(static () => false);
    private static readonly AppState<LevelBeingPlayed?> _levelBeingPlayed = new(static () => null);

    /// <summary>Whether the social network accepts events.</summary>
    public static bool IsSocialReady
    {
        get => _isSocialReady.Value;
        set => _isSocialReady.Value = value;
    }

    /// <summary>Whether the analytics service accepts events. Earlier events are not sent to it later.</summary>
    public static bool FireBaseInitialized
    {
        get => _fireBaseInitialized.Value;
        set => _fireBaseInitialized.Value = value;
    }

    /// <summary>Whether the sound settings were sent from the lobby in this run.</summary>
    public static bool Already__SOUND_SETTING_SEND_ON_LOBBY
    {
        get => _hasSentSoundSetting.Value;
        set => _hasSentSoundSetting.Value = value;
    }

    /// <summary>Set by the level's scene while it is open.</summary>
    public static LevelBeingPlayed? LevelBeingPlayed
    {
        get => _levelBeingPlayed.Value;
        set => _levelBeingPlayed.Value = value;
    }

    /// <summary>
    /// True during the whole first run of an installation. The first call determines whether this is the first run.
    /// </summary>
    public static bool IsFirstPlay()
    {
        if (_isFirstPlay.Value)
            return true;
        if (App.Current.Preferences.Has(FirstOpenKey))
            return false;

        App.Current.Preferences.SetInt(FirstOpenKey, 1);
        return _isFirstPlay.Value = true;
    }

    /// <param name="parameters">Numbers, texts and enumeration values, sent in their order.</param>
    public static void SendEvent(string eventName, OrderedDictionary<string, object> parameters, double? valueToSum = null)
    {
        _journal.Value.Add(EventJournal.Social, eventName, parameters.ToDictionary(
            static parameter => parameter.Key,
            static parameter => parameter.Value is Enum ? parameter.Value.ToString()! : parameter.Value), valueToSum);
        if (FireBaseInitialized)
        {
            _journal.Value.Add(EventJournal.Analytics, eventName, parameters.Take(MaxAnalyticsParameters).ToDictionary(
                static parameter => parameter.Key,
                static parameter => Convert.ToString(parameter.Value, CultureInfo.InvariantCulture)), valueToSum: null);
        }
    }

    /// <summary>Sends the duration of the first run every five seconds.</summary>
    public static IEnumerator<Wait> CountFirstSession()
    {
        for (int seconds = 0; ; seconds += SessionStepSeconds)
        {
            AppEvent_FIRST_SESSION_TIME(seconds);
            yield return Wait.Seconds(SessionStepSeconds);
        }
    }

    /// <summary>Sends the sound settings. From the lobby, this is done only once per run.</summary>
    public static void APPEVENT_SESSION_SOUND_SETTING(string place)
    {
        if (Already__SOUND_SETTING_SEND_ON_LOBBY)
            return;

        SendEvent(AppEventName.SESSION_SOUND_CHECK, new()
        {
            ["SOUND_SETTING_STATUS"] = AndroidNativeUtils.GetMediaVolume(),
            ["SOUND_RECORD_SCENCE"] = place,
            ["SOUND_CHANGED_STATUS"] = GetSoundStateForAppEvent(),
        });
    }

    public static string GetSoundStateForAppEvent() =>
        $"{(DataManager.LocalOption.Option_BGM ? "BGM_ON" : "BGM_OFF")} / {(DataManager.LocalOption.Option_SFX ? "SFX_ON" : "SFX_OFF")}";

    internal static void SendRevenue(string eventName, Dictionary<string, object> parameters) =>
        _journal.Value.Add(EventJournal.Attribution, eventName, parameters, valueToSum: null);

    /// <summary>Writes all waiting events before the program ends.</summary>
    internal static void Flush() => _journal.Value.Write();

    private static string Payer => DataManager.MyInfo.IsPaymentUser ? "YES" : "NO";

    private static string Account => FacebookLogin.Instance.IsLoggedIn ? "Facebook" : "Guest";

    private static string Intro => DataManager.IsIntroOn ? "on" : "off";
}
