using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Lobby.Events;

/// <summary>Formats the remaining time of the limited-time event.</summary>
internal static class PeriodCountdown
{
    public static Countdown For(Label text) => new(PeriodEpisodeSystem.GetPeriodeRemainSeconds, left => text.Text = ShortTime.Write(left));
}
