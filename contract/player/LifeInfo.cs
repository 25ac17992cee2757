namespace Gildbrook.Contract.Player;

public sealed class LifeInfo
{
    public int life_count;

    /// <summary>Seconds from <see cref="lastUpdatedDate"/> to the next life.</summary>
    public int remainTime;

    /// <summary>Seconds since 1970 in UTC, -1 for none; likewise below.</summary>
    public long unlimitedLifeEndDate;
    public long lastUpdatedDate;

    /// <summary>When the lives were last looked at, by <see cref="PlayersTime"/>, as are the dates above, and by the clock.</summary>
    public long seenAt;
    public long seenByClock;
}
