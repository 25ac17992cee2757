using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Lobby.Events;

/// <summary>Writes the time that the limited-time event still runs.</summary>
internal sealed class PeriodCountdown(Label text) : Component, ILateStep
{
    private int _shown = -1;

    public void LateStep(float seconds)
    {
        int left = PeriodEpisodeSystem.GetPeriodeRemainSeconds();
        if (left == _shown)
            return;

        _shown = left;
        text.Text = GlobalFunctions.GetTimeString(left);
    }
}
