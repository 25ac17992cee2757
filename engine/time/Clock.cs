namespace Gildbrook.Engine.Time;

/// <summary>The one clock of an app. Everything in the game asks it, so that tests can move it.</summary>
/// <param name="calendar">Without one the calendar counts on from the start.</param>
public sealed class Clock(DateTimeOffset start, TimeProvider? calendar = null)
{
    /// <summary>Sums of tick lengths miss round numbers by less than this, in seconds.</summary>
    public const double Tolerance = 1e-7;

    public const double DefaultTickLength = 0.02;

    /// <summary>The same for the whole tick, once somebody has asked.</summary>
    private DateTimeOffset? _calendarNow;
    private TimeSpan _moved;

    /// <summary>Seconds of game time since the start.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds of real time from the start to the current tick, whatever the time scale.</summary>
    public double RealTime { get; private set; }

    public DateTimeOffset UtcNow => LocalNow.ToUniversalTime();

    public DateTimeOffset LocalNow => (_calendarNow ??= ReadCalendar()) + _moved;

    public long TickNumber { get; private set; }

    /// <summary>Seconds of game time in one tick.</summary>
    public double TickLength { get; set; } = DefaultTickLength;

    /// <summary>Game time that passes in the current tick: the tick length, or 0 while time stands still.</summary>
    public float TickTime { get; private set; }

    /// <summary>Ticks per real time; their length never changes. At 0 ticks run without time passing.</summary>
    public double TimeScale { get; set; } = 1;

    /// <summary>Changes what the calendar says; game time and real time run on.</summary>
    public void MoveCalendar(TimeSpan by) => _moved += by;

    public bool IsReached(double dueTime) => Now >= dueTime - Tolerance;

    internal void BeginTick(double realTime)
    {
        TickNumber++;
        // Rounded, or it would tell in how many pieces the time came.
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
