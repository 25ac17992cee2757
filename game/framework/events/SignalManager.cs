using Gildbrook.Engine.Logging;

namespace Gildbrook.Game.Framework.Events;

/// <summary>Global signals by name. The same name with another payload type is a separate signal.</summary>
public static class SignalManager<T>
{
    private static readonly AppState<Dictionary<string, Action<T>>> _signals = new(() => []);

    public static void AddListener(string signalName, Action<T> listener) =>
        _signals.Value[signalName] = _signals.Value.GetValueOrDefault(signalName) + listener;

    public static void RemoveListener(string signalName, Action<T> listener)
    {
        if (_signals.Value.GetValueOrDefault(signalName) - listener is { } rest)
            _signals.Value[signalName] = rest;
        else
            _signals.Value.Remove(signalName);
    }

    public static void Notify(string signalName, T payload) =>
        _signals.Value.GetValueOrDefault(signalName).Raise(payload, App.Current.Log);
}
