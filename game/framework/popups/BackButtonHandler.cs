using Gildbrook.Engine.Input;

namespace Gildbrook.Game.Framework.Popups;

/// <summary>
/// Lets the back key close whatever was opened last. Register method groups, never lambdas: an action is known by
/// its target object.
/// </summary>
public sealed class BackButtonHandler : Singleton<BackButtonHandler>
{
    private const float PauseSeconds = 0.3f;

    private readonly List<Action> _closeActions = [];
    private bool _isBlocked = true;
    private bool _isInitialized;

    /// <summary>Answers the popup to open when nothing is left to close. Set by the scene that has one.</summary>
    public Action? OpenOptions { get; set; }

    /// <summary>The key stays without effect, whoever else blocks and frees it meanwhile.</summary>
    public bool IsHeld { get; set; }

    public void BlockBackButton(bool bSet) => _isBlocked = bSet;

    public void StartBackButtonEvent()
    {
        _isBlocked = false;
        if (_isInitialized)
            return;

        _isInitialized = true;
        StartRoutine(WatchBackKey());
    }

    /// <summary>An action that is already registered keeps its place.</summary>
    public void RegisterEvent(Action dele)
    {
        if (!_closeActions.Contains(dele))
            _closeActions.Add(dele);
    }

    /// <summary>Removes the newest action of the same target object, whatever its method.</summary>
    public void RemoveEvent(Action? dele)
    {
        if (dele is null)
            return;

        int index = _closeActions.FindLastIndex(known => ReferenceEquals(known.Target, dele.Target));
        if (index >= 0)
            _closeActions.RemoveAt(index);
    }

    public void RemoveAllEvents() => _closeActions.Clear();

    /// <summary>Closes every open screen, newest first.</summary>
    public void ExecuteAll()
    {
        while (_closeActions.Count > 0)
        {
            Action last = _closeActions[^1];
            last();
            _closeActions.Remove(last);
        }
    }

    private IEnumerator<Wait> WatchBackKey()
    {
        while (true)
        {
            if (!_isBlocked && !IsHeld && App.Keys.Command == KeyCommand.Back && HandleBackKey())
                yield return Wait.Seconds(PauseSeconds);
            else
                yield return Wait.Frame;
        }
    }

    /// <summary>False when the key meant nothing.</summary>
    private bool HandleBackKey()
    {
        PopupBase? current = PopupManager.Instance.GetActivePopup();
        if (current?.IgnoreBackButton() == true)
            return false;

        if (_closeActions.Count > 0)
        {
            Action last = _closeActions[^1];
            _closeActions.RemoveAt(_closeActions.Count - 1);
            last();
        }
        else if (current is null)
        {
            OpenOptions?.Invoke();
        }

        return true;
    }
}
