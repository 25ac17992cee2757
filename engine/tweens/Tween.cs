namespace Gildbrook.Engine.Tweens;

/// <summary>
/// A value on its way. It starts in the tick that made it (or after its delay, when the start value is read) and
/// ends silently when its target is destroyed. Make one with the extension methods of <see cref="TweenExtensions"/>.
/// </summary>
/// <remarks>
/// PERF: a board starts hundreds in a cascade, so what has played one plays another. That one has a number of its own, and a
/// tween that has ended does nothing more, nor does the default one.
/// </remarks>
public readonly struct Tween
{
    private readonly TweenPlay? _play;
    private readonly int _number;

    internal Tween(TweenPlay play) => (_play, _number) = (play, play.Number);

    public bool IsRunning => Play?.IsRunning == true;

    internal float Length => Play?.Length ?? 0;

    private TweenPlay? Play => _play?.Number == _number ? _play : null;

    public Tween Ease(Ease ease)
    {
        Play?.Ease = ease;
        return this;
    }

    /// <summary>Starts this many seconds after its making.</summary>
    public Tween Delay(float seconds)
    {
        Play?.Delay(seconds);
        return this;
    }

    /// <summary>Runs once at the end; never after <see cref="Stop"/> or when the target is gone. A second action runs after the first.</summary>
    public Tween OnEnd(Action action)
    {
        Play?.Ended += action;
        return this;
    }

    /// <summary>Plays the way several times, there and back in turn if it swings; 0 for ever.</summary>
    public Tween Repeat(int rounds, bool swings = false)
    {
        Play?.Repeat(rounds <= 0 ? int.MaxValue : rounds, swings);
        return this;
    }

    /// <summary>Leaves the value where it is and drops the end action.</summary>
    public void Stop() => Play?.Stop();

    /// <summary>Jumps to the end value and runs the end action at once.</summary>
    public void Complete() => Play?.Complete();
}
