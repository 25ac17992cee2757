using Gildbrook.Engine.Input;
using Gildbrook.Engine.Logging;

namespace Gildbrook.Game.Framework.Popups;

/// <summary>
/// Lets the back key close the window that was opened last. Register methods, never lambdas, since an action is identified by
/// its target object.
/// </summary>
public sealed class BackButtonHandler : Singleton<BackButtonHandler>
{
    /// <summary>Time in which the key is ignored after it had an effect, so that a double press closes only one window.</summary>
    private const double PauseSeconds = 0.3;

    /// <summary>
    /// Time in which the key is ignored after an owner has returned it. Players must first see what the owner's window has
    /// uncovered, however they have closed it.
    /// </summary>
    private const double UncoveredSeconds = 0.5;

    private readonly List<Action> _closeActions = [];
    private readonly List<Action> _owners = [];

    /// <summary>In real time, since game time stands still during an ad.</summary>
    private double _pauseEnd;
    private bool _isBlocked = true;
    private bool _isInitialized;
    private Action? _openOptions;

    /// <summary>Disables the key, independent of other code that blocks and releases it.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Whether something is open that the player could close.</summary>
    public bool HasEvents => _closeActions.Count > 0;

    /// <summary>
    /// Makes the back key run only this action, even while the key is blocked. Ends with <see cref="TakeFrom"/>.
    /// </summary>
    public void GiveTo(Action owner) => _owners.Add(owner);

    public void TakeFrom(Action owner)
    {
        _owners.Remove(owner);
        Pause(UncoveredSeconds);
    }

    public void BlockBackButton(bool bSet) => _isBlocked = bSet;

    /// <summary>Enables the key. Each scene calls this when it is ready.</summary>
    /// <param name="openOptions">Called when the key is pressed and nothing is left to close.</param>
    public void StartBackButtonEvent(Action openOptions)
    {
        _openOptions = openOptions;
        _isBlocked = false;
        if (_isInitialized)
            return;

        _isInitialized = true;
        StartRoutine(WatchBackKey());
    }

    /// <summary>Adds a close action. One that is already registered keeps its position.</summary>
    public void RegisterEvent(Action dele)
    {
        if (!_closeActions.Contains(dele))
            _closeActions.Add(dele);
    }

    /// <summary>Removes the newest action of the same target object, even if it has another method.</summary>
    public void RemoveEvent(Action? dele)
    {
        if (dele is null)
            return;

        int index = _closeActions.FindLastIndex(known => ReferenceEquals(known.Target, dele.Target));
        if (index >= 0)
            _closeActions.RemoveAt(index);
    }

    public void RemoveAllEvents() => _closeActions.Clear();

    /// <summary>Runs all close actions, newest first.</summary>
    public void ExecuteAll()
    {
        while (_closeActions.Count > 0)
        {
            Action last = _closeActions[^1];
            last.Raise(App.Log);
            _closeActions.Remove(last);
        }
    }

    private IEnumerator<Wait> WatchBackKey()
    {
        while (true)
        {
            if (App.Keys.Command == KeyCommand.Back && App.Clock.RealTime >= _pauseEnd && HandleBackKey())
                Pause(PauseSeconds);
            yield return Wait.Frame;
        }
    }

    private void Pause(double seconds) => _pauseEnd = Math.Max(_pauseEnd, App.Clock.RealTime + seconds);

    /// <summary>Returns false when the key had no effect.</summary>
    private bool HandleBackKey()
    {
        if (_owners.Count > 0)
        {
            _owners[^1].Raise(App.Log);
            return true;
        }

        if (_isBlocked || IsHeld)
            return false;

        PopupBase? current = PopupManager.Instance.GetActivePopup();
        // Between two popups, the newest action belongs to one that is not visible yet.
        bool isBetween = current is null && PopupManager.Instance.AreThereActivePopups;
        if (isBetween || current?.IgnoreBackButton() == true)
            return false;

        if (_closeActions.Count > 0)
        {
            Action last = _closeActions[^1];
            _closeActions.RemoveAt(_closeActions.Count - 1);
            last.Raise(App.Log);
        }
        else if (current is null)
        {
            _openOptions.Raise(App.Log);
        }

        return true;
    }
}
