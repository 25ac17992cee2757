namespace Gildbrook.Contract.Player;

/// <summary>
/// The time by which a player's lives and events are counted. It never goes back, even when the system clock does.
/// </summary>
public static class PlayersTime
{
    private const long LongestLeap = 7 * 86400;

    /// <summary>
    /// Returns the player's time. After the clock was set back, it continues from its last value until the clock has
    /// caught up. A clock that jumps forward meanwhile adds at most a week, since it may only return from a wrong year.
    /// </summary>
    /// <param name="clock">The system clock, in seconds since 1970, UTC.</param>
    /// <param name="seenAt">The player's time at the last update.</param>
    /// <param name="seenByClock">The system clock at the last update.</param>
    public static long Tell(long clock, long seenAt, long seenByClock) =>
        clock >= seenAt ? clock : seenAt + Math.Clamp(clock - seenByClock, 0, LongestLeap);
}
