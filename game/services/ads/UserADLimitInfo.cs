using System.Globalization;
using Gildbrook.Contract.Rules;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Services.Ads;

/// <summary>Decides which ads the player may watch now. Views are counted until a day has passed since the last one.</summary>
public static class UserADLimitInfo
{
    private static readonly TimeSpan _window = TimeSpan.FromHours(24);

    /// <summary>Returns null when the server has no rule for this place.</summary>
    public static ADSpec? GetADSpec(SPEC_AD_ID adId) => DataManager.GameInfo.adList.Find(row => row.aid == adId);

    public static bool IsLimited(SPEC_AD_ID adId) =>
        GlobalFunctions.IsOffline
        || GetADSpec(adId) is not { ad_activation: 1 } rule
        || DataManager.MyInfo.GetCurrentGameLevel() < rule.unlock_level
        || (rule.shown_to_payer != 1 && DataManager.MyInfo.IsPaymentUser)
        || (rule.view_limit > 0 && CountViews(adId) >= rule.view_limit);

    public static void InCreaseViewCount(SPEC_AD_ID adId)
    {
        App app = App.Current;
        app.Preferences.SetInt(CountKey(adId), CountViews(adId) + 1);
        app.Preferences.SetText(TimeKey(adId), app.Clock.UtcNow.ToString("O", CultureInfo.InvariantCulture));
    }

    private static string CountKey(SPEC_AD_ID adId) => $"{adId}_count";

    private static string TimeKey(SPEC_AD_ID adId) => $"{adId}_time";

    /// <summary>
    /// Returns the number of counted views, or 0 when the last one is at least a day away or its time is unreadable. It may
    /// lie in the future, if the clock was set back since then.
    /// </summary>
    private static int CountViews(SPEC_AD_ID adId)
    {
        App app = App.Current;
        bool isKnown = DateTimeOffset.TryParse(
            app.Preferences.GetText(TimeKey(adId)), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out DateTimeOffset last);
        return isKnown && (app.Clock.UtcNow - last).Duration() < _window ? app.Preferences.GetInt(CountKey(adId)) : 0;
    }
}
