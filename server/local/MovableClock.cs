namespace Gildbrook.Server.Local;

/// <summary>The system clock with an adjustable offset.</summary>
/// <param name="start">A fixed start time. The clock then stands still and changes only when it is moved.</param>
public sealed class MovableClock(DateTimeOffset? start = null) : TimeProvider
{
    public TimeSpan Ahead { get; set; }

    public override DateTimeOffset GetUtcNow() => (start ?? base.GetUtcNow()) + Ahead;
}
