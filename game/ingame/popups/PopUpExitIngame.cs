using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>Asks before a level is given up.</summary>
public sealed class PopUpExitIngame : PopUpForIngame
{
    public static SceneObject Build(Action leave)
    {
        var popup = new PopUpExitIngame();
        return new MessageWindow(
            "IngameQuitPopUp",
            "Ingame_Quit_Title",
            "Ingame_Quit_Text",
            "icon_heart",
            popup.Close,
            new PlateButton("Leave", Plate.Red, LocalizationText.Show("Option_Button_Exit"), () => popup.GameExit(leave), width: 320),
            new PlateButton("Stay", Plate.Primary, LocalizationText.Show("Ingame_Option_Resume"), popup.Close)) { popup };
    }

    private void GameExit(Action leave)
    {
        SetPopupClosedAction(leave);
        Close();
    }
}
