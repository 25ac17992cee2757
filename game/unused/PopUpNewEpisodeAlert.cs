using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby.Popups;

namespace Gildbrook.Game.Unused;

public sealed class PopUpNewEpisodeAlert : AlertPopup
{
    /// <summary>True when the player wants to see the new room. Read by the close callback.</summary>
    public bool IsGo { get; private set; }

    public static SceneObject Build()
    {
        var popup = new PopUpNewEpisodeAlert();
        return new MessageWindow(
            "PopUpNewEpisodeAlert",
            "New_Room_Title",
            "New_Room_Text",
            new WindowStage("window_new_room"),
            popup.Close,
            new PlateButton("Go", Plate.Primary, LocalizationText.Show("Picker_Button_Enter"), popup.GoNewEpisode)) { popup };
    }

    private void GoNewEpisode()
    {
        IsGo = true;
        Close();
    }
}
