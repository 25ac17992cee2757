using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Data;

/// <summary>Shown when the player quits while progress can't be saved, so that they can free space on the disk.</summary>
public sealed class UnsavedPopup : DefaultPopup
{
    /// <summary>Returns false when the game stays open to show the popup. If the player quits again, the game closes.</summary>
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
            new WindowStage("window_stuck"),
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
