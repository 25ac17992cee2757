using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Data.Rooms;

/// <summary>Progress in the career rooms or in those of the limited-time event, and the currency for them.</summary>
public interface IEpisodeProgress
{
    /// <summary>Rooms in their order.</summary>
    List<EpisodeProgressInfo> Rooms { get; }

    EpisodeProgressInfo? CurrentEpisodeProgressInfo { get; }

    /// <summary>The room last displayed in this run.</summary>
    EpisodeData? currentEpisodeData { get; }

    bool IsAbleToEnter(int episodeCode);

    /// <summary>Enters a room and adds the player's choices to it.</summary>
    void SetCurrentEpisodeData(EpisodeData episodeData);

    bool IsEnoughToSpendCoin(int price);

    /// <summary>Spends the currency. A negative amount is returned to the player.</summary>
    void SpendCoin(int amount);
}
