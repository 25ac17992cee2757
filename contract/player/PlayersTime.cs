namespace Gildbrook.Contract.Player;

/// <summary>The time used for a player's lives and events. It never goes back, even when the system clock does.</summary>
public static class PlayersTime
{
    private const long MaxJump = 7 * 86400;

    /// <summary>
    /// Returns the system clock, as long as it is not behind the player's time. After the clock was set back, the time
    /// continues from its last value until the clock has caught up. During that period, a jump of the clock adds at
    /// most a week, because it may only correct a wrong date.
    /// </summary>
    /// <param name="clock">The system clock, in seconds since 1970, UTC.</param>
    /// <param name="seenAt">The player's time at the last update.</param>
    /// <param name="seenByClock">The system clock at the last update.</param>
    public static long Get(long clock, long seenAt, long seenByClock) =>
        clock >= seenAt ? clock : seenAt + Math.Clamp(clock - seenByClock, 0, MaxJump);
}
