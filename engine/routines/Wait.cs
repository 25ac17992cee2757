namespace Gildbrook.Engine.Routines;

internal enum WaitKind
{
    Frame,
    Seconds,
    EndOfFrame,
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

    /// <summary>Goes on when the current tick has laid everything out; at the end of the next one if that has begun.</summary>
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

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
