using Gildbrook.Engine.Logging;

namespace Gildbrook.Game.Framework.Popups;

/// <summary>
/// All popups of the app: the current one, which can be closed, and a stack of popups that wait or were interrupted.
/// Popups that were destroyed with their scene are skipped.
/// </summary>
public sealed class PopupManager
{
    private static readonly AppState<PopupManager> _instance = new(() => new PopupManager());

    private readonly List<PopupBase> _popups = [];
    private readonly TLog _log = new("PopupManager", true);
    private PopupBase? _currentPopup;
    private PopupBase? _closing;

    private PopupManager()
    {
    }

    public static PopupManager Instance => _instance.Value;

    /// <summary>True from the first popup shown until the last one has gone.</summary>
    public bool AreThereActivePopups => !_currentPopup.IsMissing() || !_closing.IsMissing() || HasWaiting;

    private bool HasWaiting => _popups.Exists(static popup => !popup.IsMissing());

    /// <summary>Returns the current popup, the only one that can be closed.</summary>
    public PopupBase? GetActivePopup() => _currentPopup.IsMissing() ? null : _currentPopup;

    /// <inheritdoc cref="ShowPopup(Func{SceneObject}, bool, PopupShade, Action{PopupBase})"/>
    public T ShowPopup<T>(
        Func<SceneObject> build,
        bool showAfterActiveIsClosed = false,
        PopupShade shade = PopupShade.Dark,
        Action<PopupBase>? runBeforePlayIn = null)
        where T : PopupBase => (T)ShowPopup(build, showAfterActiveIsClosed, shade, runBeforePlayIn);

    /// <summary>
    /// Shows a popup at once and interrupts the current one, or lets it wait until that one has closed. Set its data
    /// right after this call.
    /// </summary>
    /// <param name="build">
    /// Builds the popup. Its root must have a <see cref="PopupBase"/>. A copy from a pool may already be below the
    /// library.
    /// </param>
    /// <param name="shade">Only used when there is no shade yet. A popup that returns has the dark one.</param>
    /// <param name="runBeforePlayIn">Called before the opening animation. Not for a popup that waits.</param>
    public PopupBase ShowPopup(
        Func<SceneObject> build,
        bool showAfterActiveIsClosed = false,
        PopupShade shade = PopupShade.Dark,
        Action<PopupBase>? runBeforePlayIn = null)
    {
        PopupLibrary library = PopupLibrary.Instance ?? throw new InvalidOperationException("The scene has no popups.");
        // Builds the popup before showing the shade, which would otherwise stay if building fails.
        SceneObject root = build();
        if (root.Parent != library.Object)
            library.Object.Add(root);
        PopupBase popup = root.Get<PopupBase>() ?? throw new InvalidOperationException($"{root.Name} has no popup on its root.");
        if (shade != PopupShade.None)
            library.ShowPopupBackground(isLighter: shade == PopupShade.Light);
        PopupBase? current = GetActivePopup();
        popup.PopupCreated();
        if (current is not null && showAfterActiveIsClosed)
        {
            popup.IsSeen = false;
            _popups.Add(popup);
            return popup;
        }

        Sequence? pushAside = current is null ? null : PushAside(current);
        App.Current.Sound.Play(SoundNames.SFX_PopupOpen);
        MakeCurrent(popup);
        runBeforePlayIn?.Invoke(popup);
        if (pushAside is null)
        {
            popup.PlayPopupInAnimation();
        }
        else
        {
            popup.IsSeen = false;
            pushAside.OnEnd(PlayCurrentIn);
        }

        return popup;
    }

    /// <summary>Closes the current popup. Any other popup can't be closed.</summary>
    public void ClosePopup(PopupBase popup)
    {
        App.Current.Sound.Play(SoundNames.SFX_PopupClose);
        if (popup.IsMissing() || popup != _currentPopup)
        {
            _log.LogError("Can't close popup! Not latest popup.");
            return;
        }

        _currentPopup = null;
        _closing = popup;
        if (!HasWaiting)
            PopupLibrary.Instance?.LeavePopupBackground();
        popup.PlayPopupOutAnimation().OnEnd(() => FinishClose(popup));
    }

    /// <summary>Removes all popups at once, without animation, sound or callbacks.</summary>
    public void ClearAll()
    {
        ClearStackWithoutAnimation();
        if (GetActivePopup() is { } current)
            Discard(current);
        if (_closing is not null)
            Discard(_closing);
        _currentPopup = null;
        _closing = null;
    }

    /// <summary>Removes all waiting popups. The current one stays.</summary>
    public void ClearStackWithoutAnimation()
    {
        for (int i = _popups.Count - 1; i >= 0; i--)
            Discard(_popups[i]);
        _popups.Clear();
        PopupLibrary.Instance?.HidePopupBackground();
    }

    private static void Discard(PopupBase popup)
    {
        if (popup.IsMissing())
            return;

        popup.RemoveCloseButtonEvent();
        popup.Object.Destroy();
    }

    private Sequence? PushAside(PopupBase current)
    {
        _popups.Add(current);
        if (current.FrameCreated != App.Current.Clock.TickNumber)
            return current.PlayPopupOutAnimation();

        current.PlayPopupOutFast();
        return null;
    }

    /// <summary>Registers the close action only now, so that the back key always closes the popup on top.</summary>
    private void MakeCurrent(PopupBase popup)
    {
        _currentPopup = popup;
        popup.RemoveCloseButtonEvent();
        popup.RegisterCloseButtonEvent(popup.Close);
    }

    private void PlayCurrentIn()
    {
        if (GetActivePopup() is not { } current)
            return;

        current.IsSeen = true;
        current.PlayPopupInAnimation();
    }

    private void FinishClose(PopupBase popup)
    {
        _closing = null;
        if (!AreThereActivePopups)
            PopupLibrary.Instance?.HidePopupBackground();
        // Waiting popups must return even if this action fails.
        Action onClosed = popup.OnPopupClosed;
        onClosed.Raise(App.Current.Log);
        Discard(popup);
        if (GetActivePopup() is not null || !HasWaiting)
            return;

        _popups.RemoveAll(static waiting => waiting.IsMissing());
        PopupBase next = _popups[^1];
        _popups.RemoveAt(_popups.Count - 1);
        PopupLibrary.Instance?.ShowPopupBackground();
        MakeCurrent(next);
        PlayCurrentIn();
    }
}
