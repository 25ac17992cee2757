using Gildbrook.Engine.Logging;

namespace Gildbrook.Game.Framework.Events;

/// <summary>An <see cref="EventDispatcher"/> whose events carry something.</summary>
public abstract class EventDispatcherGeneric<T> : Component
{
    private readonly Dictionary<string, Action<string, T>> _listeners = [];

    public void DispatchEvent(string type, T payload) => _listeners.GetValueOrDefault(type).Raise(type, payload, App.Log);

    /// <summary>A listener that is added again keeps its place and is heard once.</summary>
    public void AddEventListener(string type, Action<string, T> listener)
    {
        Action<string, T>? known = _listeners.GetValueOrDefault(type);
        if (known?.GetInvocationList().Contains(listener) != true)
            _listeners[type] = known + listener;
    }

    public void RemoveEventListener(string type, Action<string, T> listener)
    {
        if (_listeners.GetValueOrDefault(type) - listener is { } rest)
            _listeners[type] = rest;
        else
            _listeners.Remove(type);
    }

    public bool HasEventListener(string type) => _listeners.ContainsKey(type);
}
