using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Data.Rooms;

/// <summary>The rooms of the career or those of the limited-time event, and what they are paid with.</summary>
public interface IEpisodeProgress
{
    /// <summary>In their order.</summary>
    List<EpisodeProgressInfo> Rooms { get; }

    EpisodeProgressInfo? CurrentEpisodeProgressInfo { get; }

    /// <summary>The room shown last in this run.</summary>
    EpisodeData? currentEpisodeData { get; }

    bool IsAbleToEnter(int episodeCode);

    /// <summary>The player enters the room, which then shows what he has chosen in it.</summary>
    void SetCurrentEpisodeData(EpisodeData episodeData);

    bool IsEnoughToSpendCoin(int price);

    /// <summary>Below 0 it gives back.</summary>
    void SpendCoin(int amount);
}
