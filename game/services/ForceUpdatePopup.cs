using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Services;

/// <summary>Announces a newer version of the game. A required update can't be skipped.</summary>
public sealed class ForceUpdatePopup : SimplePopup
{
    private readonly MessageWindow _window;
    private string _storeURL = "";

    private ForceUpdatePopup() => _window = new MessageWindow(
        "ForceUpdatePopup",
        "Update_Title",
        textTerm: null,
        new WindowStage("window_update"),
        Close,
        new PlateButton("Update", Plate.Primary, LocalizationText.Show("Update_Button"), OnOpenStore));

    public static SceneObject Build()
    {
        var popup = new ForceUpdatePopup();
        popup._window.Add(popup);
        return popup._window;
    }

    /// <summary>Title and context are text keys, or the texts themselves, since an outdated game lacks new keys.</summary>
    public void Init(bool isForcePopup, string title, string context, string link)
    {
        _window.CloseButton!.IsShown = !isForcePopup;
        _window.Title.Text = LocalizationText.GetText(title) ?? title;
        _window.Text.Text = LocalizationText.GetText(context) ?? context;
        _storeURL = link;
    }

    public override bool IgnoreBackButton() => true;

    private void OnOpenStore() => Links.Open(_storeURL);
}
