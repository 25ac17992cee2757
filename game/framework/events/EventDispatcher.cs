using Gildbrook.Engine.Logging;

namespace Gildbrook.Game.Framework.Events;

/// <summary>A component that others listen to, by the type of event. Listeners hear in the order of their adding.</summary>
public abstract class EventDispatcher : Component
{
    public const string CLOSE = "close";
    public const string COMPLETE = "complete";
    public const string SELECT = "select";

    private readonly Dictionary<string, Action<string>> _listeners = [];

    public void DispatchEvent(string type) => _listeners.GetValueOrDefault(type).Raise(type, App.Log);

    /// <summary>A listener that is added again keeps its place and is heard once.</summary>
    public void AddEventListener(string type, Action<string> listener)
    {
        Action<string>? known = _listeners.GetValueOrDefault(type);
        if (known?.GetInvocationList().Contains(listener) != true)
            _listeners[type] = known + listener;
    }

    public void RemoveEventListener(string type, Action<string> listener)
    {
        if (_listeners.GetValueOrDefault(type) - listener is { } rest)
            _listeners[type] = rest;
        else
            _listeners.Remove(type);
    }

    public bool HasEventListener(string type) => _listeners.ContainsKey(type);
}
