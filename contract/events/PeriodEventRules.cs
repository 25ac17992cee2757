namespace Gildbrook.Contract.Events;

/// <summary>The limited-time rooms and how their tickets are earned while one is open.</summary>
public sealed class PeriodEventRules
{
    /// <summary>They take turns, one a round.</summary>
    public List<int> episodeCodes = [];
    public int unlockLevel;
    public int ticketsPerWin;

    /// <summary>For the first visit of each day.</summary>
    public int ticketsPerDay;

    /// <summary>0 when there is none.</summary>
    /// <param name="round">Of the calendar.</param>
    public int GetEpisodeCode(int round) => episodeCodes.Count == 0 ? 0 : episodeCodes[Math.Max(round, 0) % episodeCodes.Count];
}
