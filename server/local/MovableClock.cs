namespace Gildbrook.Server.Local;

/// <summary>The machine's clock, as far ahead as wanted.</summary>
/// <param name="start">Where it stands still, but for what it is moved by.</param>
public sealed class MovableClock(DateTimeOffset? start = null) : TimeProvider
{
    public TimeSpan Ahead { get; set; }

    public override DateTimeOffset GetUtcNow() => (start ?? base.GetUtcNow()) + Ahead;
}
