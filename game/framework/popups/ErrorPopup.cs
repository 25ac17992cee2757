using Gildbrook.Game.Content;

namespace Gildbrook.Game.Framework.Popups;

/// <summary>Shows an error and runs an action when it is closed.</summary>
public sealed class ErrorPopup : DefaultPopup
{
    private readonly MessageWindow _window;

    private ErrorPopup() => _window = new MessageWindow(
        "ErrorPopup",
        "Error_Title",
        textTerm: null,
        new WindowStage("window_stuck"),
        Close,
        new PlateButton("Restart", Plate.Primary, LocalizationText.Show("Error_Button_Restart"), Close, width: 420));

    public static SceneObject Build()
    {
        var popup = new ErrorPopup();
        popup._window.Add(popup);
        return popup._window;
    }

    public void SetErrorMessage(string message, Action? onClose)
    {
        _window.Text.Text = message;
        SetPopupClosedAction(onClose);
    }
}
