namespace Gildbrook.Engine.Routines;

internal enum WaitKind
{
    Frame,
    Seconds,
    Condition,
    Routine,
}

/// <summary>Yielded by a routine to say when it continues.</summary>
public readonly struct Wait
{
    private Wait(WaitKind kind, float duration = 0, Func<bool>? condition = null, Routine? routine = null)
    {
        Kind = kind;
        Duration = duration;
        Condition = condition;
        Routine = routine;
    }

    /// <summary>Continues in the next tick.</summary>
    public static Wait Frame => new(WaitKind.Frame);

    internal WaitKind Kind { get; }
    internal float Duration { get; }
    internal Func<bool>? Condition { get; }
    internal Routine? Routine { get; }

    /// <summary>Continues after this much game time, but not before the next tick.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.Seconds, seconds);

    /// <summary>Continues when the condition is true. It is checked once per tick, from the next one on.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, condition: condition);

    /// <summary>Continues when the other routine has ended or was stopped.</summary>
    public static Wait For(Routine routine) => new(WaitKind.Routine, routine: routine);
}
