using Gildbrook.Contract.Home;
using Gildbrook.Game.Data.Network;

namespace Gildbrook.Game.Data;

/// <summary>How far the player has come with the rooms of the career.</summary>
public sealed class EpisodeProgressContainer : EpisodeProgressToSave
{
    private const int FirstCareerCode = 10000;

    public int currentEpisodeNo => (currentEpisodeCode - FirstCareerCode) / 10;

    public int currentEpisodeSubNo => currentEpisodeCode % 10;

    public EpisodeProgressInfo? CurrentEpisodeProgressInfo => Find(currentEpisodeCode);

    /// <summary>The room shown last in this run.</summary>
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
        return true;
    }

    /// <summary>The player enters the room, which then shows what he has chosen in it.</summary>
    public void SetCurrentEpisodeData(EpisodeData episodeData)
    {
        currentEpisodeData = episodeData;
        currentEpisodeCode = episodeData.EpisodeCode;
        if (Find(currentEpisodeCode) is not { } progress)
            episodeProgressInfo.Add(progress = new EpisodeProgressInfo { episodeCode = currentEpisodeCode, isOpened = true });
        // A record that is too short would count as a finished room.
        while (progress.selectedSlotItems.Count < episodeData.listDecorationSlots.Count)
            progress.selectedSlotItems.Add(-1);
        episodeData.UpdateProgressData(progress.selectedSlotItems);
    }

    /// <summary>
    /// Buys an item or, at price 0, changes it. It stands and is paid for at once; without the coins, or when the server
    /// refuses, everything is as before.
    /// </summary>
    /// <param name="onComplete">Told once whether the choice stands.</param>
    public void SetCurrentEpisodeSlotItem(int slotIdx, int nIdx, int price, uint slotVersion, Action<bool> onComplete)
    {
        if (!DataManager.MyInfo.IsEnoughToSpendCoin(price) || CurrentEpisodeProgressInfo is not { } room)
        {
            onComplete(false);
            return;
        }

        int before = room.selectedSlotItems[slotIdx];
        NetworkMessageFunctions.Net_SelectEpisodeSlot(currentEpisodeNo, currentEpisodeSubNo, slotIdx, nIdx, price, slotVersion, (stands, _) =>
        {
            if (!stands)
            {
                DataManager.MyInfo.coin += price;
                room.selectedSlotItems[slotIdx] = before;
                currentEpisodeData?.UpdateProgressData(room.selectedSlotItems);
            }

            onComplete(stands);
        });
        DataManager.MyInfo.SpendCoin(price);
        room.UpdateSlotItem(slotIdx, nIdx);
        currentEpisodeData?.UpdateProgressData(room.selectedSlotItems);
        DataManager.Instance.SaveProgress();
    }

    public int GetMyMaxEpisodeCode() =>
        IsAbleToEnter(lastEpisodeCode) && Find(lastEpisodeCode) is not null ? lastEpisodeCode : DataManager.CurrentEpisodeCode;

    /// <summary>A room that may be entered has not been seen yet.</summary>
    public bool HasNewEpisode() => episodeProgressInfo.Exists(room =>
        room.isOpened && room.episodeCode <= currentEpisodeCode && room.HaveToPlayPrologueCutscene());

    /// <summary>What is seen behind the puzzle while the player lives in the current room.</summary>
    public string GetIngameBG() => $"{currentEpisodeCode}_{currentEpisodeData?.ingameBG ?? "ingame"}";

    public int GetLastEpisodeIndex() => episodeProgressInfo.FindIndex(room => room.episodeCode == lastEpisodeCode);
}
