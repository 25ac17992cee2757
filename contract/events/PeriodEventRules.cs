namespace Gildbrook.Contract.Events;

/// <summary>The limited-time room and how its tickets are earned while it is open.</summary>
public sealed class PeriodEventRules
{
    public int episodeCode;
    public int unlockLevel;
    public int ticketsPerWin;

    /// <summary>For the first visit of each day.</summary>
    public int ticketsPerDay;
}
