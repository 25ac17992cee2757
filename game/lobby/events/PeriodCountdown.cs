using Gildbrook.Game.Data;

namespace Gildbrook.Game.Lobby.Events;

/// <summary>Writes the time that the limited-time event still runs, while there are days left without the seconds.</summary>
internal sealed class PeriodCountdown(Label text) : Component, ILateStep
{
    private const int Day = 86400;
    private const int SecondsLength = 3;

    private int _shown = -1;

    public void LateStep(float seconds)
    {
        int left = PeriodEpisodeSystem.GetPeriodeRemainSeconds();
        if (left == _shown)
            return;

        _shown = left;
        string time = GlobalFunctions.GetTimeString(left);
        text.Text = left < Day ? time : time[..^SecondsLength];
    }
}
