using Gildbrook.Contract.Home;
using Gildbrook.Game.Data.Delivery;

namespace Gildbrook.Game.Data.Rooms;

/// <summary>How far the player has come with the rooms of the career.</summary>
public sealed class EpisodeProgressContainer : EpisodeProgressToSave, IEpisodeProgress
{
    public List<EpisodeProgressInfo> Rooms => episodeProgressInfo;

    public EpisodeProgressInfo? CurrentEpisodeProgressInfo => Find(currentEpisodeCode);

    public EpisodeData? currentEpisodeData { get; private set; }

    public EpisodeProgressInfo? Find(int episodeCode) => episodeProgressInfo.Find(room => room.episodeCode == episodeCode);

    public bool IsAbleToEnter(int episodeCode) => episodeCode <= Math.Min(GameOptionInfo.FinalEpisodeCode, lastEpisodeCode);

    /// <summary>-1 when it is the last one.</summary>
    public int GetNextEpisodeCode(int targetCode)
    {
        int next = episodeProgressInfo.FindIndex(room => room.episodeCode == targetCode) + 1;
        return next < episodeProgressInfo.Count ? episodeProgressInfo[next].episodeCode : -1;
    }

    /// <summary>Opens the next room, which the player enters later. False after the last one.</summary>
    public bool MoveToNextEpisode()
    {
        int next = GetNextEpisodeCode(currentEpisodeCode);
        if (currentEpisodeCode >= GameOptionInfo.FinalEpisodeCode || next < 0)
            return false;

        lastEpisodeCode = Math.Max(lastEpisodeCode, next);
        EpisodeAssetManager.CheckAndDownloadLatterEpisodes(next);
        return true;
    }

    public void SetCurrentEpisodeData(EpisodeData episodeData)
    {
        currentEpisodeData = episodeData;
        currentEpisodeCode = episodeData.EpisodeCode;
        RoomFurnishing.TakeUp(episodeProgressInfo, episodeData);
    }

    public bool IsEnoughToSpendCoin(int price) => DataManager.MyInfo.IsEnoughToSpendCoin(price);

    public void SpendCoin(int amount) => DataManager.MyInfo.SpendCoin(amount);

    public int GetMyMaxEpisodeCode() =>
        IsAbleToEnter(lastEpisodeCode) && Find(lastEpisodeCode) is not null ? lastEpisodeCode : DataManager.CurrentEpisodeCode;

    /// <summary>A room that may be entered has not been seen yet.</summary>
    public bool HasNewEpisode() => episodeProgressInfo.Exists(room =>
        room.isOpened && room.episodeCode <= currentEpisodeCode && room.HaveToPlayPrologueCutscene());

    /// <summary>What is seen behind the puzzle while the player lives in the current room.</summary>
    public string GetIngameBG() => $"{currentEpisodeCode}_{currentEpisodeData?.ingameBG ?? "ingame"}";

    public int GetLastEpisodeIndex() => episodeProgressInfo.FindIndex(room => room.episodeCode == lastEpisodeCode);
}
