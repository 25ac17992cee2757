using Gildbrook.Game.Content;

namespace Gildbrook.Game.Framework.Popups;

/// <summary>Says one thing and can only be closed.</summary>
public sealed class NoticePopup : DefaultPopup
{
    public static SceneObject BuildConnectionLost()
    {
        var popup = new NoticePopup();
        var window = new MessageWindow(
            "PopUpConnectionLost",
            "Connection_Title",
            "icon_offline",
            popup.Close,
            new PlateButton("Okay", Plate.Primary, LocalizationText.Show("Common_Button_Close"), popup.Close));
        window.Text.Text = LocalizationText.Show("Connection_Text");
        window.Add(popup);
        return window;
    }
}
