using Gildbrook.Engine.Logging;

namespace Gildbrook.Game.Framework.Timing;

/// <summary>
/// Counts down in steps of its interval and tells the time left after each; the last one told lies below 0. The end stands in
/// the calendar: after the machine has slept, one long step makes up for it.
/// </summary>
public sealed class TimeCounter : IDisposable
{
    /// <summary>Countdowns outlive the scene that began them.</summary>
    private static readonly AppState<SceneObject> _host = new(static () =>
    {
        SceneObject host = SceneObject.Spawn(nameof(TimeCounter));
        host.Keep();
        return host;
    });

    private readonly App _app = App.Current;
    private readonly float _interval;
    private float _currentTime;
    private DateTimeOffset _endTime;
    private Tween _ticking;
    private bool _isPause;
    private Action<float>? _listeners;

    public TimeCounter(float time, float interval)
    {
        _interval = interval;
        RefreshTime(time);
    }

    public float GetRemainTime() => _currentTime;

    /// <summary>Starts again when the countdown had ended.</summary>
    public void RefreshTime(float time)
    {
        _currentTime = time;
        FindEnd();
        if (!_ticking.IsRunning)
            AwaitTick();
    }

    public void Start()
    {
        if (_isPause)
            FindEnd();
        _isPause = false;
    }

    public void Pause() => _isPause = true;

    public void AddIntervalListener(Action<float> listener) => _listeners += listener;

    public void RemoveIntervalListener(Action<float> listener) => _listeners -= listener;

    /// <summary>Ends the countdown and forgets its listeners.</summary>
    public void Dispose()
    {
        _ticking.Stop();
        _listeners = null;
        _currentTime = 0;
        _isPause = false;
    }

    private void FindEnd() => _endTime = _app.Clock.UtcNow.AddSeconds(_currentTime);

    private void AwaitTick() => _ticking = _host.Value.TweenNothing(_interval).OnEnd(Tick);

    private void Tick()
    {
        AwaitTick();
        if (_isPause)
            return;

        if (!(_currentTime >= 0))
        {
            Dispose();
            return;
        }

        _currentTime -= _interval;
        float left = (float)(_endTime - _app.Clock.UtcNow).TotalSeconds;
        if (left < _currentTime - _interval)
            _currentTime = left;
        _listeners.Raise(_currentTime, _app.Log);
    }
}
