using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Data;

/// <summary>The player's way out of the game. What can't be saved holds him up once, for then he can still make room on his disk.</summary>
public sealed class UnsavedPopup : DefaultPopup
{
    /// <summary>False when the game stays open to ask him. Whoever leaves again while it asks is let go.</summary>
    public static bool Leave()
    {
        bool isAsked = PopupManager.Instance.GetActivePopup() is UnsavedPopup;
        if (!DataManager.Instance.TrySave() && !isAsked && PopupLibrary.Instance is not null)
        {
            PopupManager.Instance.ShowPopup(Build);
            return false;
        }

        App.Current.Quit();
        return true;
    }

    public static SceneObject Build()
    {
        var popup = new UnsavedPopup();
        return new MessageWindow(
            "UnsavedPopup",
            "Error_Title",
            "Error_Unsaved",
            "icon_offline",
            popup.Close,
            new PlateButton("Retry", Plate.Primary, LocalizationText.Show("Error_Button_Retry"), popup.Retry),
            new PlateButton("Leave", Plate.Red, LocalizationText.Show("Common_Button_Leave"), App.Current.Quit)) { popup };
    }

    private void Retry()
    {
        if (DataManager.Instance.TrySave())
            App.Quit();
        else
            Object.Bump(0.05f, 0.3f);
    }
}
