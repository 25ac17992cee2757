using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Data.Rooms;

/// <summary>The player's progress in the rooms of the limited-time event, which cost tickets.</summary>
public sealed class SpecialEpisodeProgressContainer : SpecialEpisodeProgressToSave, IEpisodeProgress
{
    public List<EpisodeProgressInfo> Rooms => episodeProgressInfo;

    public EpisodeProgressInfo? CurrentEpisodeProgressInfo => Find(currentEpisodeCode);

    public EpisodeData? currentEpisodeData { get; private set; }

    public List<PeriodEpisodeRewardSpec> GetRewardList() => rewardList;

    /// <summary>Returns -1 when the current room doesn't belong to the event.</summary>
    public int GetCurrentEpisodeIndex() => episodeProgressInfo.FindIndex(room => room.episodeCode == currentEpisodeCode);

    public bool HasNewEpisode() => episodeProgressInfo.Exists(static room => room.isOpened && room.HaveToPlayPrologueCutscene());

    public bool IsAbleToEnter(int episodeCode) => Find(episodeCode) is { isOpened: true };

    public void SetCurrentEpisodeData(EpisodeData episodeData)
    {
        currentEpisodeData = episodeData;
        currentEpisodeCode = episodeData.EpisodeCode;
        RoomFurnishing.TakeUp(episodeProgressInfo, episodeData);
    }

    public bool IsEnoughToSpendCoin(int price) => DataManager.UserInfo.periodEpisodeInfo.currency >= price;

    public void SpendCoin(int amount) => DataManager.UserInfo.periodEpisodeInfo.currency -= amount;

    private EpisodeProgressInfo? Find(int episodeCode) => episodeProgressInfo.Find(room => room.episodeCode == episodeCode);
}
