namespace Gildbrook.Server.Local;

/// <summary>Runs beside another clock, as far ahead as wanted.</summary>
public sealed class MovableClock(TimeProvider clock) : TimeProvider
{
    public TimeSpan Ahead { get; set; }

    public override TimeZoneInfo LocalTimeZone => clock.LocalTimeZone;

    public override DateTimeOffset GetUtcNow() => clock.GetUtcNow() + Ahead;
}
