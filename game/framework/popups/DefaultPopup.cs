namespace Gildbrook.Game.Framework.Popups;

/// <summary>A popup that tells one listener when it has gone.</summary>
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
        }
    }
}
