namespace Gildbrook.Game.Framework.Popups;

/// <summary>A popup with a callback for when it has closed.</summary>
public abstract class DefaultPopup : SimplePopup
{
    private Action? _onPopupClosedAction;

    public void SetPopupClosedAction(Action? action) => _onPopupClosedAction = action;

    public override void OnPopupClosed()
    {
        try
        {
            _onPopupClosedAction?.Invoke();
        }
        catch (Exception exception)
        {
            Log.LogError("Error OnPopupClosed : {0}", exception.Message);
            App.Log.Exception(exception);
        }
    }
}
