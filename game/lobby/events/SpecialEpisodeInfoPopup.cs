using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Lobby.Popups;
using Gildbrook.Game.Lobby.Shop;

namespace Gildbrook.Game.Lobby.Events;

/// <summary>Announces the limited-time rooms.</summary>
public sealed class SpecialEpisodeInfoPopup : AlertPopup
{
    /// <summary>Name of the preference for a day on which the popup has opened by itself. The date follows.</summary>
    private const string ShownKey = "SpecialInfo";

    public static SceneObject Build()
    {
        var popup = new SpecialEpisodeInfoPopup();
        var frame = new WindowFrame("Window", LocalizationText.Show("Period_Ep_Popup_Info_Title"), width: 1080, popup.Close);
        frame.Content.Add(new WindowStage(PeriodEpisodeSystem.Picture, size: (780, 450)));
        frame.Content.Add(new Box("Text", size: (900, 116)) { Theme.Message(LocalizationText.Show("Period_Ep_Popup_Info")) });
        frame.Content.Add(new PlateButton("Okay", Plate.Primary, LocalizationText.Show("Ingame_finale_OK"), popup.Close, width: 400));
        return new Box("SpecialEpisodeInfoPopup")
        {
            frame, popup, new OfferEnd(static () => PeriodEpisodeSystem.GetPeriodeRemainSeconds() == 0),
        };
    }

    /// <summary>Returns true only once per run and once per day.</summary>
    public static bool TakeChance()
    {
        App app = App.Current;
        string key = FormattableString.Invariant($"{ShownKey}{app.Clock.LocalNow:yyyy-MM-dd}");
        if (DataManager.StatisticInfo.didOpenSpecialInfoPopup
            || !PeriodEpisodeSystem.IsOnPeriodeEpisode()
            || app.Preferences.GetInt(key) != 0)
            return false;

        app.Preferences.SetInt(key, 1);
        return DataManager.StatisticInfo.didOpenSpecialInfoPopup = true;
    }
}
