using System.Numerics;
using Gildbrook.Engine.Logging;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tweens;

/// <summary>
/// The state of a running tween. It is reused for later tweens, so each <see cref="Tween"/> stores the number of its
/// own use.
/// </summary>
internal sealed class TweenPlay(App app)
{
    private TweenWay _way;
    private Vector3 _from;
    private float _duration;
    private double _madeAt;
    private double _startAt;
    private int _rounds;
    private bool _swings;
    private bool _hasBegun;
    private bool _hasEnded;

    public int Number { get; private set; }

    public SceneObject? Target { get; private set; }

    public Ease Ease { get; set; }

    public Action? Ended { get; set; }

    public bool IsRunning => !_hasEnded && !Target.IsMissing();

    public float Length => _rounds == int.MaxValue ? float.PositiveInfinity : (float)(_startAt - _madeAt) + (_duration * _rounds);

    public void Begin(SceneObject target, in TweenWay way, float duration)
    {
        Target = target;
        _way = way;
        _duration = Math.Max(duration, 0);
        _madeAt = _startAt = app.Clock.Now;
        Ease = default;
        _rounds = 1;
        _swings = _hasBegun = _hasEnded = false;
    }

    /// <summary>Releases all references. Existing <see cref="Tween"/> values for this play have no effect any more.</summary>
    public void Clear()
    {
        Number++;
        Target = null;
        _way = default;
        Ended = null;
    }

    public void Delay(float seconds) => _startAt += seconds;

    public void Repeat(int rounds, bool swings) => (_rounds, _swings) = (rounds, swings);

    public void Stop() => _hasEnded = true;

    public void Complete()
    {
        if (!IsRunning)
            return;

        Apply(_swings && _rounds % 2 == 0 ? 0 : 1);
        // The last step may have stopped the tween.
        if (!IsRunning)
            return;

        _hasEnded = true;
        Ended.Raise(app.Log);
    }

    /// <summary>Returns false when the tween has ended.</summary>
    public bool Advance()
    {
        if (!IsRunning)
            return false;
        if (!app.Clock.IsReached(_startAt))
            return true;

        double passed = _duration <= 0 ? _rounds : (app.Clock.Now - _startAt + Time.Clock.Tolerance) / _duration;
        if (passed >= _rounds)
        {
            Complete();
            return false;
        }

        // In runs that nobody watches, only the first step is needed, since it reads the start value.
        if (_hasBegun && !app.HasAudience)
            return true;

        int round = (int)Math.Min(passed, int.MaxValue - 1);
        float share = (float)(passed - round);
        Apply(Ease.Apply(_swings && round % 2 == 1 ? 1 - share : share));
        return true;
    }

    private void Apply(float share)
    {
        try
        {
            if (!_hasBegun)
            {
                _hasBegun = true;
                _from = _way.Begin(_way.Owner);
            }

            _way.Move(_way.Owner, _from, _way.To, share);
        }
        catch (Exception exception)
        {
            Stop();
            app.Log.Exception(exception, Target?.Name ?? "");
        }
    }
}

/// <summary>
/// The value that a tween changes. The functions get everything as arguments, so that they can be static and starting a
/// tween allocates nothing.
/// </summary>
/// <param name="Begin">Reads the start value.</param>
internal readonly record struct TweenWay(object Owner, Func<object, Vector3> Begin, TweenMove Move, Vector3 To);

/// <param name="share">The eased fraction of the movement, 0 to 1.</param>
internal delegate void TweenMove(object owner, Vector3 from, Vector3 to, float share);
