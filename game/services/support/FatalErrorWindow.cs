using Gildbrook.Contract.Calls;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;

namespace Gildbrook.Game.Services.Support;

/// <summary>Shows an error after which only a new start helps, and closes everything else.</summary>
public sealed class FatalErrorWindow : Component
{
    protected override void OnCreated() => NetworkClient.Instance.FatalError += Show;

    protected override void OnDestroyed()
    {
        if (NetworkClient.HasInstance)
            NetworkClient.Instance.FatalError -= Show;
    }

    private static void Show(NetErrorMessage error)
    {
        UILoadingBlocker.Instance.CloseLoadingBlocker();
        PopupManager.Instance.ClearAll();
        if (PopupLibrary.Instance is null)
        {
            SceneController.ResetAndRestartGame();
            return;
        }

        PopupManager.Instance.ShowPopup<ErrorPopup>(ErrorPopup.Build)
            .SetErrorMessage(LocalizationText.Show("Error_Fatal", error.error, error.error_name), SceneController.ResetAndRestartGame);
    }
}
