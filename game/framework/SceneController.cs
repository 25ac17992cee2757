using Gildbrook.Engine.Logging;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Framework.Timing;

namespace Gildbrook.Game.Framework;

/// <summary>
/// Switches scenes, one at a time. It is a component of a kept object in the first scene, and without it no switch
/// happens.
/// </summary>
public sealed class SceneController : Component
{
    private static readonly AppState<SceneController?> _mainController = new(() => null);
    private static readonly AppState<Action?> _switched = new(static () => null);
    private static readonly AppState<Action?> _restarting = new(static () => null);

    private EnumSceneNames _currentSceneName;
    private EnumSceneNames? _reloadSceneName;
    private bool _isSwitching;

    /// <summary>Raised when the new scene has been built and no other switch has begun.</summary>
    public static event Action Switched
    {
        add => _switched.Value += value;
        remove => _switched.Value -= value;
    }

    /// <summary>Raised when the game returns to the login screen, after everything open has been closed.</summary>
    public static event Action Restarting
    {
        add => _restarting.Value += value;
        remove => _restarting.Value -= value;
    }

    /// <summary>The current scene, or the next one while a switch is running.</summary>
    public static EnumSceneNames ThisSceneName => _mainController.Value?._currentSceneName ?? EnumSceneNames._0_Init;

    public static bool IsActivated => _mainController.Value is not null;

    public static bool IsSwitching => _mainController.Value is { _isSwitching: true };

    /// <summary>Switches to another scene. Ignored for the current scene and while another switch is running.</summary>
    public static void SwitchScene(EnumSceneNames next)
    {
        if (_mainController.Value is { _isSwitching: false } controller && next != controller._currentSceneName)
            controller.StartSwitch(next);
    }

    /// <summary>Builds a scene again, even the current one. Never ignored: it waits for a running switch.</summary>
    public static void ReloadScene(EnumSceneNames next)
    {
        if (_mainController.Value is not { } controller)
            return;

        if (controller._isSwitching)
            controller._reloadSceneName = next;
        else
            controller.StartSwitch(next);
    }

    /// <summary>Returns to the login screen, as if the game had just been started.</summary>
    public static void ResetAndRestartGame()
    {
        PopupManager.Instance.ClearAll();
        BackButtonHandler.Instance.RemoveAllEvents();
        UILoadingBlocker.Instance.Reset();
        TimeManager.Remove(DefineValues.SPECIAL_OFFER_TIMER);
        _restarting.Value.Raise(App.Current.Log);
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
        _switched.Value.Raise(App.Log);
        _isSwitching = false;
        if (_reloadSceneName is not { } reload)
            yield break;

        _reloadSceneName = null;
        StartSwitch(reload);
    }
}
