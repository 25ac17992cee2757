using Gildbrook.Engine.Logging;

namespace Gildbrook.Engine;

/// <summary>Actions posted by other threads, which wait for the app's thread.</summary>
internal sealed class Arrivals
{
    private readonly Lock _lock = new();
    private List<Action> _waiting = [];
    private List<Action> _running = [];
    private volatile bool _hasWaiting;

    public void Add(Action arrival)
    {
        lock (_lock)
        {
            _waiting.Add(arrival);
            _hasWaiting = true;
        }
    }

    /// <summary>Runs the actions posted before this call. Those posted meanwhile wait for the next tick.</summary>
    public void Run(Log log)
    {
        if (!_hasWaiting)
            return;

        lock (_lock)
        {
            (_waiting, _running) = (_running, _waiting);
            _hasWaiting = false;
        }

        for (int i = 0; i < _running.Count; i++)
        {
            try
            {
                _running[i]();
            }
            catch (Exception exception)
            {
                log.Exception(exception);
            }
        }

        _running.Clear();
    }
}
