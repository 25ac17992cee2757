using Gildbrook.Contract.Events;
using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Lobby.Events;

/// <summary>The limited-time event, as the server told of it at the login: how long it still runs, and the player's tickets.</summary>
public static class PeriodEpisodeSystem
{
    /// <summary>Nobody loses a last purchase to the way that the server's answer took.</summary>
    private const int GraceSeconds = 2;

    private static readonly AppState<DateTimeOffset> _periodeEndTime = new(static () => DateTimeOffset.MinValue);

    private static PeroidEpisodeSpec Spec => DataManager.UserInfo.periodEpisodeInfo;

    /// <summary>Of the room that is open now.</summary>
    public static string Picture => App.Current.Options.Pictures.Find($"event_{Spec.episodeCode}")?.Name ?? $"event_{EpisodeData.FirstLimitedTimeCode}";

    /// <summary>Begun ones count. Null when it is not the next to open.</summary>
    public static int? FindDaysUntil(int episodeCode) =>
        Spec.nextEpisodeCode == episodeCode && DataManager.Instance.LoggedInAt is { } login && login.AddSeconds(Spec.nextStart) - App.Current.Clock.UtcNow is { Ticks: > 0 } left
            ? (int)Math.Ceiling(left.TotalDays)
            : null;

    /// <param name="remainEnd">Seconds from now.</param>
    public static void InitPeriodeEpisodeSystem(int remainEnd) => _periodeEndTime.Value = App.Current.Clock.UtcNow.AddSeconds(remainEnd > 0 ? remainEnd + GraceSeconds : 0);

    public static int GetPeriodeRemainSeconds() => (int)Math.Max((_periodeEndTime.Value - App.Current.Clock.UtcNow).TotalSeconds, 0);

    public static bool IsOnPeriodeEpisode() =>
        GetPeriodeRemainSeconds() > 0
        && !GlobalFunctions.IsOffline
        && DataManager.UserInfo.GetCurrentGameLevel() >= Spec.unlockLevel
        && DataManager.SpecialEpisodeProgress.GetCurrentEpisodeIndex() >= 0;

    public static int GetPeriodeCurrency() => Spec.currency;

    /// <summary>The tickets of a level just won. They are the player's at once, and the lobby shows them coming.</summary>
    public static int EarnTickets()
    {
        int earned = AddPeriodCurrency(Spec.ticketsPerWin);
        DataManager.ContentsDataInfo.totalClearPeriod += earned;
        return earned;
    }

    /// <summary>Answers how many tickets the player has got: none while no event runs.</summary>
    public static int AddPeriodCurrency(int tickets)
    {
        if (!IsOnPeriodeEpisode())
            return 0;

        Spec.currency += tickets;
        return tickets;
    }

    /// <summary>Reward boxes opened.</summary>
    public static int GetMyRewardStep() => Spec.rewardStep;

    public static void SetMyRewardStep() => Spec.rewardStep++;
}
