using Gildbrook.Engine.Time;

namespace Gildbrook.Classic.Board;

/// <summary>
/// Counts down in tenths of a second, in single precision, and ends with the tick that finds nothing left: 0.05 s last
/// 0.1, but 0.3 last 0.4. The pace of the whole board rests on that.
/// </summary>
public struct TenthsTimer
{
    private const float Interval = 0.1f;

    private double _nextTick;

    public float Left { get; private set; }

    public bool IsRunning { get; private set; }

    /// <summary>Only ever makes a running countdown longer.</summary>
    public void Start(Clock clock, float seconds)
    {
        if (!IsRunning)
            _nextTick = clock.Now + Interval;
        if (!IsRunning || seconds > Left)
            Left = seconds;
        IsRunning = true;
    }

    public void Stop() => IsRunning = false;

    /// <summary>True when a tenth has passed; <see cref="IsRunning"/> then tells whether more are left.</summary>
    public bool Advance(Clock clock)
    {
        if (!IsRunning || !clock.IsReached(_nextTick))
            return false;

        _nextTick += Interval;
        Left -= Interval;
        IsRunning = Left > 0;
        return true;
    }
}
