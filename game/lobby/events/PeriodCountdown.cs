using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Lobby.Events;

/// <summary>Writes the time that the limited-time event still runs, while there are days left without the seconds.</summary>
internal static class PeriodCountdown
{
    private const int Day = 86400;
    private const int SecondsLength = 3;

    public static Countdown For(Label text) => new(PeriodEpisodeSystem.GetPeriodeRemainSeconds, left =>
    {
        string time = GlobalFunctions.GetTimeString(left);
        text.Text = left < Day ? time : time[..^SecondsLength];
    });
}
