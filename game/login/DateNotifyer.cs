namespace Gildbrook.Game.Login;

/// <summary>Notifies one listener once when a day has come. Days begin at midnight UTC.</summary>
public abstract class DateNotifyer(DateOnly expireDate, string notice) : Component
{
    private Action? _onListener;

    public void AddListener(Action listener) => _onListener = listener;

    public bool CheckDay()
    {
        if (DateOnly.FromDateTime(App.Clock.UtcNow.UtcDateTime) < expireDate)
            return false;

        App.Log.Info(notice);
        (Action? listener, _onListener) = (_onListener, null);
        listener?.Invoke();
        return true;
    }

    protected override void OnStarted() => CheckDay();
}

public sealed class StartDateNotifyer(DateOnly expireDate) : DateNotifyer(expireDate, " ToDay is that day");

public sealed class ExpireDateNotifyer(DateOnly expireDate) : DateNotifyer(expireDate, "Expire Day");
