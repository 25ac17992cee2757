namespace Gildbrook.Game.Framework.Popups;

/// <summary>A screen that the back key can close.</summary>
public abstract class UIObject : Component
{
    private Action? _onCloseEvent;

    /// <summary>Makes this action the next one that the back key runs.</summary>
    public void RegisterCloseButtonEvent(Action onCloseEvent)
    {
        _onCloseEvent = onCloseEvent;
        BackButtonHandler.Instance.RegisterEvent(onCloseEvent);
    }

    public virtual void RemoveCloseButtonEvent()
    {
        if (BackButtonHandler.HasInstance)
            BackButtonHandler.Instance.RemoveEvent(_onCloseEvent);
    }

    /// <summary>The screen may be destroyed with its scene while it is open.</summary>
    protected override void OnDestroyed() => RemoveCloseButtonEvent();
}
