using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Unused;

public sealed class ExitPopup : DefaultPopup
{
    public static SceneObject Build()
    {
        var popup = new ExitPopup();
        return new MessageWindow(
            "ExitPopup",
            "Exit_Title",
            "Exit_Text",
            new WindowStage("window_exit"),
            popup.Close,
            new PlateButton("Stay", Plate.Primary, LocalizationText.Show("Common_Button_Stay"), popup.Close),
            new PlateButton("Leave", Plate.Red, LocalizationText.Show("Common_Button_Leave"), popup.Leave)) { popup };
    }

    private void Leave() => UnsavedPopup.Leave();
}
