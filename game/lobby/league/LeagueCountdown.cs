using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Lobby.League;

/// <summary>The time that the league still runs.</summary>
internal sealed class LeagueCountdown : Component, ILateStep
{
    private readonly Label _text = new("", 38, Theme.Ink) { SmallestSize = Theme.SmallestSize };
    private int _shown = -1;

    private LeagueCountdown()
    {
    }

    public static Box Build((float X, float Y) at)
    {
        var countdown = new LeagueCountdown();
        return new Box("Countdown", at, size: (300, 76))
        {
            new Image("panel_counter"),
            new Box("Clock", at: (12, 2), size: (82, 82), Anchor.Left) { new Image("icon_clock") },
            new Box("Time", at: (24, 2), size: (214, 56)) { countdown._text },
            countdown,
        };
    }

    public static string Describe(int seconds) =>
        seconds > 0 ? GlobalFunctions.GetTimeString(seconds) : LocalizationText.Show("League_Icon_Timeover");

    public void LateStep(float seconds)
    {
        int left = DataManager.ContentsDataInfo.LeagueInfo?.GetLeagueRemainSeconds() ?? 0;
        if (left == _shown)
            return;

        _shown = left;
        _text.Text = Describe(left);
    }
}
