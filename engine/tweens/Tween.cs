using Gildbrook.Engine.Logging;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tweens;

/// <summary>
/// A value on its way. It starts in the tick that made it (or after its delay, when the start value is read) and
/// ends silently when its target is destroyed. Make one with the extension methods of <see cref="TweenExtensions"/>.
/// </summary>
public abstract class Tween
{
    private readonly App _app;
    private readonly SceneObject? _target;
    private readonly double _madeAt;
    private double _startAt;
    private readonly float _duration;
    private int _rounds = 1;
    private bool _swings;
    private Ease _ease;
    private bool _hasBegun;
    private bool _hasEnded;
    private Action? _onEnd;

    private protected Tween(App app, SceneObject? target, float duration)
    {
        _app = app;
        _target = target;
        _duration = Math.Max(duration, 0);
        _madeAt = _startAt = app.Clock.Now;
    }

    public bool IsRunning => !_hasEnded && (_target is null || !_target.IsMissing());

    internal SceneObject? Target => _target;

    internal float Length => _rounds == int.MaxValue ? float.PositiveInfinity : (float)(_startAt - _madeAt) + (_duration * _rounds);

    public Tween Ease(Ease ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>Starts this many seconds after its making.</summary>
    public Tween Delay(float seconds)
    {
        _startAt += seconds;
        return this;
    }

    /// <summary>Runs once at the end; never after <see cref="Stop"/> or when the target is gone. A second action runs after the first.</summary>
    public Tween OnEnd(Action action)
    {
        _onEnd += action;
        return this;
    }

    /// <summary>Plays the way several times, there and back in turn if it swings; 0 for ever.</summary>
    public Tween Repeat(int rounds, bool swings = false)
    {
        _rounds = rounds <= 0 ? int.MaxValue : rounds;
        _swings = swings;
        return this;
    }

    /// <summary>Leaves the value where it is and drops the end action.</summary>
    public void Stop() => _hasEnded = true;

    /// <summary>Jumps to the end value and runs the end action at once.</summary>
    public void Complete()
    {
        if (!IsRunning)
            return;

        Apply(_swings && _rounds % 2 == 0 ? 0 : 1);
        // What it moves may have stopped it.
        if (!IsRunning)
            return;

        _hasEnded = true;
        _onEnd.Raise(_app.Log);
    }

    internal void Advance()
    {
        if (!IsRunning || !_app.Clock.IsReached(_startAt))
            return;

        double passed = _duration <= 0 ? _rounds : (_app.Clock.Now - _startAt + Time.Clock.Tolerance) / _duration;
        if (passed >= _rounds)
        {
            Complete();
            return;
        }

        int round = (int)Math.Min(passed, int.MaxValue - 1);
        float share = (float)(passed - round);
        Apply(_ease.Apply(_swings && round % 2 == 1 ? 1 - share : share));
    }

    /// <summary>Reads the start value.</summary>
    private protected abstract void Begin();

    /// <param name="share">Of the way, eased.</param>
    private protected abstract void Move(float share);

    private void Apply(float share)
    {
        try
        {
            if (!_hasBegun)
            {
                _hasBegun = true;
                Begin();
            }

            Move(share);
        }
        catch (Exception exception)
        {
            Stop();
            _app.Log.Exception(exception, _target?.Name ?? "");
        }
    }
}
