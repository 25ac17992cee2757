namespace Gildbrook.Game.Framework.Popups;

/// <summary>A screen that the back key can close.</summary>
public abstract class UIObject : Component
{
    private Action? _onCloseEvent;

    /// <summary>Makes the action the newest one of the back key.</summary>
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

    /// <summary>It may go with its scene while it is open.</summary>
    protected override void OnDestroyed() => RemoveCloseButtonEvent();
}
