namespace Gildbrook.Contract.Events;

/// <summary>The limited-time episode event as it stands for a player. Without time left there is none.</summary>
public sealed class PeroidEpisodeSpec
{
    /// <summary>Seconds, at the time of the reply.</summary>
    public int remainEnd;
    public int unlockLevel;

    /// <summary>Tickets held.</summary>
    public int currency;

    /// <summary>Reward boxes opened.</summary>
    public int rewardStep;
    public int episodeCode;

    /// <summary>Tickets that each won level brings.</summary>
    public int ticketsPerWin;

    /// <summary>The room that opens next, and in how many seconds.</summary>
    public int nextEpisodeCode;
    public int nextStart;
}
