using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Popups;

/// <summary>Tells the player that all levels are won, and offers a random one.</summary>
public sealed class PopUpMaxLevelAlert : AlertPopup
{
    /// <summary>True when the player wants the random level. Read by the close callback.</summary>
    public bool IsPlay { get; private set; }

    public static SceneObject Build()
    {
        var popup = new PopUpMaxLevelAlert();
        return new MessageWindow(
            "PopUpMaxLevelAlert",
            "Max_Level_Title",
            "Max_Level_Text",
            new WindowStage("window_levels_done"),
            popup.Close,
            new PlateButton("Play", Plate.Primary, LocalizationText.Show("Level_Button_Play"), popup.Play)) { popup };
    }

    private void Play()
    {
        IsPlay = true;
        Close();
    }
}
