namespace Gildbrook.Contract.Events;

/// <summary>State of the limited-time room event for a player. There is no event when no time is left.</summary>
public sealed class PeroidEpisodeSpec
{
    /// <summary>Remaining time in seconds when the reply was sent.</summary>
    public int remainEnd;
    public int unlockLevel;

    /// <summary>Tickets that the player has.</summary>
    public int currency;

    /// <summary>Number of reward boxes opened.</summary>
    public int rewardStep;
    public int episodeCode;

    /// <summary>Tickets for each won level.</summary>
    public int ticketsPerWin;

    /// <summary>Code of the room that opens next.</summary>
    public int nextEpisodeCode;

    /// <summary>Seconds until the next room opens.</summary>
    public int nextStart;
}
