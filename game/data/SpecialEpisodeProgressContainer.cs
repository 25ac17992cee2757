using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Data;

/// <summary>How far the player has come with the rooms of the limited-time event. Only the server keeps it.</summary>
public sealed class SpecialEpisodeProgressContainer : SpecialEpisodeProgressToSave
{
    public int currentEpisodeNo => currentEpisodeCode / 10;

    public int currentEpisodeSubNo => currentEpisodeCode % 10;

    public EpisodeProgressInfo? CurrentEpisodeProgressInfo => episodeProgressInfo.Find(room => room.episodeCode == currentEpisodeCode);

    public List<PeriodEpisodeRewardSpec> GetRewardList() => rewardList;

    /// <summary>-1 when the current room is none of the event's.</summary>
    public int GetCurrentEpisodeIndex() => episodeProgressInfo.FindIndex(room => room.episodeCode == currentEpisodeCode);

    public bool HasNewEpisode() => episodeProgressInfo.Exists(static room => room.isOpened && room.HaveToPlayPrologueCutscene());
}
