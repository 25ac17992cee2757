using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Lobby.Events;

/// <summary>Writes the time that the limited-time event still runs.</summary>
internal static class PeriodCountdown
{
    public static Countdown For(Label text) => new(PeriodEpisodeSystem.GetPeriodeRemainSeconds, left => text.Text = ShortTime.Write(left));
}
