using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Routines;

/// <summary>A sequence of steps spread over time, written as an iterator. The handle is never reused for another run.</summary>
public sealed class Routine
{
    private readonly SceneObject _host;
    private readonly int _hideCount;
    private readonly IEnumerator<Wait> _steps;
    private Wait _wait;
    private double _dueTime;
    private long _waitingSince;
    private bool _isStepping;

    internal Routine(SceneObject host, IEnumerator<Wait> steps)
    {
        _host = host;
        _hideCount = host.HideCount;
        _steps = steps;
    }

    /// <summary>False as soon as the routine ends or is stopped, or its object is hidden or destroyed.</summary>
    public bool IsRunning => !HasEnded && _host.IsActive && _host.HideCount == _hideCount && !_host.IsMissing();

    internal bool HasEnded { get; private set; }

    public void Stop()
    {
        if (HasEnded)
            return;

        HasEnded = true;
        // An iterator can't be disposed from inside itself. In that case it ends at its next wait.
        if (!_isStepping)
            Dispose();
    }

    internal bool IsWaitingFor(Routine other) => IsRunning && !_isStepping && _wait.Routine == other;

    internal bool IsDue()
    {
        App app = _host.App;
        if (app.Clock.TickNumber <= _waitingSince)
            return false;

        return _wait.Kind switch
        {
            WaitKind.Seconds => app.Clock.IsReached(_dueTime),
            WaitKind.Condition => IsMet(_wait.Condition!),
            WaitKind.Routine => !_wait.Routine!.IsRunning,
            _ => true,
        };
    }

    internal void Step()
    {
        App app = _host.App;
        _isStepping = true;
        try
        {
            if (_steps.MoveNext())
            {
                _wait = _steps.Current;
                _waitingSince = app.Clock.TickNumber;
                _dueTime = app.Clock.Now + _wait.Duration;
            }
            else
            {
                HasEnded = true;
            }
        }
        catch (Exception exception)
        {
            HasEnded = true;
            app.Log.Exception(exception, _host.Name);
        }

        _isStepping = false;
        if (HasEnded)
            Dispose();
    }

    private bool IsMet(Func<bool> condition)
    {
        try
        {
            return condition();
        }
        catch (Exception exception)
        {
            _host.App.Log.Exception(exception, _host.Name);
            Stop();
            return false;
        }
    }

    private void Dispose()
    {
        try
        {
            _steps.Dispose();
        }
        catch (Exception exception)
        {
            _host.App.Log.Exception(exception, _host.Name);
        }
    }
}
