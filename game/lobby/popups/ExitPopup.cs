using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Popups;

public sealed class ExitPopup : DefaultPopup
{
    public static SceneObject Build()
    {
        var popup = new ExitPopup();
        var window = new MessageWindow(
            "ExitPopup",
            "Exit_Title",
            "profile_5",
            popup.Close,
            new PlateButton("Stay", Plate.Primary, LocalizationText.Show("Common_Button_Stay"), popup.Close),
            new PlateButton("Leave", Plate.Red, LocalizationText.Show("Common_Button_Leave"), popup.Leave));
        window.Text.Text = LocalizationText.Show("Exit_Text");
        window.Add(popup);
        return window;
    }

    private void Leave() => App.Quit();
}
