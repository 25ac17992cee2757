using Gildbrook.Engine.Logging;

namespace Gildbrook.Classic.Events;

/// <summary>A component that notifies listeners of its events, each identified by a name.</summary>
public abstract class EventDispatcher : Component
{
    public const string COMPLETE = "complete";

    private readonly ListenerTable<Action<string>> _listeners = new();

    public void DispatchEvent(string type) => _listeners.Find(type).Raise(type, App.Log);

    public void AddEventListener(string type, Action<string> listener) => _listeners.Add(type, listener);

    public void RemoveEventListener(string type, Action<string> listener) => _listeners.Remove(type, listener);

    public bool HasEventListener(string type) => _listeners.Find(type) is not null;
}
