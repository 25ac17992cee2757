namespace Gildbrook.Engine.Routines;

internal enum WaitKind
{
    Frame,
    Seconds,
    Condition,
    Routine,
}

/// <summary>What a routine yields to say when it goes on.</summary>
public readonly struct Wait
{
    private Wait(WaitKind kind, float duration = 0, Func<bool>? condition = null, Routine? routine = null)
    {
        Kind = kind;
        Duration = duration;
        Condition = condition;
        Routine = routine;
    }

    /// <summary>Goes on in the next tick.</summary>
    public static Wait Frame => new(WaitKind.Frame);

    internal WaitKind Kind { get; }
    internal float Duration { get; }
    internal Func<bool>? Condition { get; }
    internal Routine? Routine { get; }

    /// <summary>Game time; at least until the next tick.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.Seconds, seconds);

    /// <summary>Asked once a tick, from the next one on.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, condition: condition);

    /// <summary>Until the other routine has ended or was stopped.</summary>
    public static Wait For(Routine routine) => new(WaitKind.Routine, routine: routine);
}
