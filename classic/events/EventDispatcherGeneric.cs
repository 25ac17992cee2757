using Gildbrook.Engine.Logging;

namespace Gildbrook.Classic.Events;

/// <summary>A component that notifies listeners of its events and passes them a payload.</summary>
public abstract class EventDispatcherGeneric<T> : Component
{
    private readonly ListenerTable<Action<string, T>> _listeners = new();

    public void DispatchEvent(string type, T payload) => _listeners.Find(type).Raise(type, payload, App.Log);

    public void AddEventListener(string type, Action<string, T> listener) => _listeners.Add(type, listener);

    public void RemoveEventListener(string type, Action<string, T> listener) => _listeners.Remove(type, listener);

    public bool HasEventListener(string type) => _listeners.Find(type) is not null;
}
