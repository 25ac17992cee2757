using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Lobby.Popups;

/// <summary>All levels are won: offers a random one.</summary>
public sealed class PopUpMaxLevelAlert : AlertPopup
{
    /// <summary>For the closed action: the player wants the random level.</summary>
    public bool IsPlay { get; private set; }

    public static SceneObject Build()
    {
        var popup = new PopUpMaxLevelAlert();
        return new MessageWindow(
            "PopUpMaxLevelAlert",
            "Max_Level_Title",
            "Max_Level_Text",
            "offer_special",
            popup.Close,
            new PlateButton("Play", Plate.Primary, LocalizationText.Show("Level_Button_Play"), popup.Play)) { popup };
    }

    private void Play()
    {
        IsPlay = true;
        Close();
    }
}
