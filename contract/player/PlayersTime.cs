namespace Gildbrook.Contract.Player;

/// <summary>A player's own time, by which all that comes and goes is reckoned. It never goes back, whatever the clock does.</summary>
public static class PlayersTime
{
    private const long LongestLeap = 7 * 86400;

    /// <summary>
    /// After a clock that was set back, it goes on from where it was until the clock has caught up. What the clock leaps meanwhile
    /// counts as a week at most: it may only be on its way back from a wrong year.
    /// </summary>
    /// <param name="clock">Seconds since 1970 in UTC, as all others.</param>
    /// <param name="seenAt">His own time when somebody last looked, and what the clock said then.</param>
    public static long Tell(long clock, long seenAt, long seenByClock) =>
        clock >= seenAt ? clock : seenAt + Math.Clamp(clock - seenByClock, 0, LongestLeap);
}
