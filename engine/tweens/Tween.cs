namespace Gildbrook.Engine.Tweens;

/// <summary>
/// A value that changes over time. It starts in the tick that created it, or after its delay, when the start value is
/// read. It ends silently when its target is destroyed. Create tweens with <see cref="TweenExtensions"/>.
/// </summary>
/// <remarks>
/// PERF: a cascade starts hundreds of tweens, so the internal plays are reused. Each use has its own number, so that an
/// old tween can't affect a new one. All calls on an ended or default tween do nothing.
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

    /// <summary>Delays the start by this many seconds.</summary>
    public Tween Delay(float seconds)
    {
        Play?.Delay(seconds);
        return this;
    }

    /// <summary>
    /// Runs an action once at the end, but not after <see cref="Stop"/> or when the target is destroyed. A second
    /// action runs after the first.
    /// </summary>
    public Tween OnEnd(Action action)
    {
        Play?.Ended += action;
        return this;
    }

    /// <summary>
    /// Repeats the movement. 0 repeats it forever. With <paramref name="swings"/>, every second round runs backwards.
    /// </summary>
    public Tween Repeat(int rounds, bool swings = false)
    {
        Play?.Repeat(rounds <= 0 ? int.MaxValue : rounds, swings);
        return this;
    }

    /// <summary>Stops the value where it is and drops the end action.</summary>
    public void Stop() => Play?.Stop();

    /// <summary>Sets the end value and runs the end action at once.</summary>
    public void Complete() => Play?.Complete();
}
