namespace Gildbrook.Contract.Player;

public sealed class LifeInfo
{
    public int life_count;

    /// <summary>Seconds from <see cref="lastUpdatedDate"/> to the next life.</summary>
    public int remainTime;

    /// <summary>End of unlimited lives, or -1 for none. All dates are in seconds since 1970, UTC.</summary>
    public long unlimitedLifeEndDate;
    public long lastUpdatedDate;

    /// <summary>
    /// Time of the last update, first by <see cref="PlayersTime"/>, then by the system clock. All dates above use
    /// <see cref="PlayersTime"/>.
    /// </summary>
    public long seenAt;
    public long seenByClock;
}
