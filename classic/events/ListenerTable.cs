namespace Gildbrook.Classic.Events;

/// <summary>
/// Listeners for each event name, called in the order in which they were added. Adding a listener twice has no effect.
/// </summary>
internal sealed class ListenerTable<TListener>
    where TListener : Delegate
{
    private readonly Dictionary<string, TListener> _listeners = [];

    public TListener? Find(string type) => _listeners.GetValueOrDefault(type);

    public void Add(string type, TListener listener)
    {
        TListener? known = Find(type);
        if (known?.GetInvocationList().Contains(listener) != true)
            _listeners[type] = (TListener)Delegate.Combine(known, listener);
    }

    public void Remove(string type, TListener listener)
    {
        if (Delegate.Remove(Find(type), listener) is TListener rest)
            _listeners[type] = rest;
        else
            _listeners.Remove(type);
    }
}
