using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby;

namespace Gildbrook.Game.Framework;

/// <summary>Changes scenes, one switch at a time. It lives on a kept object of the first scene; without it nothing switches.</summary>
public sealed class SceneController : Component
{
    private static readonly AppState<SceneController?> _mainController = new(() => null);

    private EnumSceneNames _currentSceneName;
    private EnumSceneNames? _reloadSceneName;
    private bool _isSwitching;

    /// <summary>The target already while a switch runs.</summary>
    public static EnumSceneNames ThisSceneName => _mainController.Value?._currentSceneName ?? EnumSceneNames._0_Init;

    public static bool IsActivated => _mainController.Value is not null;

    public static bool IsSwitching => _mainController.Value is { _isSwitching: true };

    /// <summary>Dropped while another switch runs and for the current scene.</summary>
    public static void SwitchScene(EnumSceneNames next)
    {
        if (_mainController.Value is { _isSwitching: false } controller && next != controller._currentSceneName)
            controller.StartSwitch(next);
    }

    /// <summary>Builds a scene anew, the current one too; never dropped, but waits for a running switch.</summary>
    public static void ReloadScene(EnumSceneNames next)
    {
        if (_mainController.Value is not { } controller)
            return;

        if (controller._isSwitching)
            controller._reloadSceneName = next;
        else
            controller.StartSwitch(next);
    }

    /// <summary>Back to the login screen as if the game had just been started.</summary>
    public static void ResetAndRestartGame()
    {
        NetworkClient.Instance.ForgetCallers();
        PopupManager.Instance.ClearAll();
        BackButtonHandler.Instance.RemoveAllEvents();
        UILoadingBlocker.Instance.CloseLoadingBlocker();
        DataManager.Instance.ResetUserInfo();
        ReloadScene(EnumSceneNames._1_Login);
    }

    protected override void OnCreated() => _mainController.Value = this;

    protected override void OnDestroyed() => _mainController.Value = null;

    private void StartSwitch(EnumSceneNames next)
    {
        _isSwitching = true;
        StartRoutine(Switch(next));
    }

    private IEnumerator<Wait> Switch(EnumSceneNames next)
    {
        yield return Wait.Frame;
        _currentSceneName = next;
        SceneLoad load = App.Scenes.Load(next.ToString());
        yield return Wait.Until(() => load.IsDone);
        if (DataManager.HasInstance)
            DataManager.Instance.SaveAllDataToFile();
        _isSwitching = false;
        if (_reloadSceneName is not { } reload)
            yield break;

        _reloadSceneName = null;
        StartSwitch(reload);
    }
}
