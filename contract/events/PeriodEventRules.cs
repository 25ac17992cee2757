namespace Gildbrook.Contract.Events;

/// <summary>The limited-time rooms, and how players earn tickets while one is open.</summary>
public sealed class PeriodEventRules
{
    /// <summary>Codes of the rooms, which take turns, one per round.</summary>
    public List<int> episodeCodes = [];
    public int unlockLevel;
    public int ticketsPerWin;

    /// <summary>Tickets for the first visit of each day.</summary>
    public int ticketsPerDay;

    /// <summary>Returns the room that is open in a round, or 0 when there are no rooms.</summary>
    /// <param name="round">Index of the round in the calendar.</param>
    public int GetEpisodeCode(int round) => episodeCodes.Count == 0 ? 0 : episodeCodes[Math.Max(round, 0) % episodeCodes.Count];
}
