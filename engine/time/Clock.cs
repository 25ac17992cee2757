namespace Gildbrook.Engine.Time;

/// <summary>The one clock of an app. All game code uses it, so that tests can control the time.</summary>
/// <param name="calendar">Source of the local time. Without it, the calendar counts from the start time.</param>
public sealed class Clock(DateTimeOffset start, TimeProvider? calendar = null)
{
    /// <summary>Max rounding error of summed tick lengths, in seconds.</summary>
    public const double Tolerance = 1e-7;

    public const double DefaultTickLength = 0.02;

    /// <summary>The calendar time, read once per tick when first needed.</summary>
    private DateTimeOffset? _calendarNow;
    private TimeSpan _moved;

    /// <summary>Seconds of game time since the start.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds of real time from the start to the current tick, independent of the time scale.</summary>
    public double RealTime { get; private set; }

    public DateTimeOffset UtcNow => LocalNow.ToUniversalTime();

    public DateTimeOffset LocalNow => (_calendarNow ??= ReadCalendar()) + _moved;

    public long TickNumber { get; private set; }

    /// <summary>Seconds of game time in one tick.</summary>
    public double TickLength { get; set; } = DefaultTickLength;

    /// <summary>Game time that passes in the current tick: the tick length, or 0 while time stands still.</summary>
    public float TickTime { get; private set; }

    /// <summary>
    /// Speed of game time. It changes the number of ticks, not their length. At 0, ticks run without time passing.
    /// </summary>
    public double TimeScale { get; set; } = 1;

    /// <summary>Moves the calendar. Game time and real time are not affected.</summary>
    public void MoveCalendar(TimeSpan by) => _moved += by;

    public bool IsReached(double dueTime) => Now >= dueTime - Tolerance;

    internal void BeginTick(double realTime)
    {
        TickNumber++;
        // The sum of the frame times has rounding errors that depend on the frame rate. Rounding removes them.
        RealTime = Math.Round(realTime, 6);
        _calendarNow = null;
        bool isPaused = TimeScale <= 0;
        TickTime = isPaused ? 0 : (float)TickLength;
        if (!isPaused)
            Now += TickLength;
    }

    private DateTimeOffset ReadCalendar() =>
        calendar?.GetLocalNow() ?? start + new TimeSpan((long)Math.Round(RealTime * TimeSpan.TicksPerSecond));
}
