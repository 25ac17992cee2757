using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Home;

/// <summary>A player's progress in one room.</summary>
public sealed class EpisodeProgressInfo
{
    [ListKey]
    public int episodeCode;
    public bool isProloguePlayed;
    public bool isEpiloguePlayed;
    public bool isOpened;

    /// <summary>Number of the chosen item for each slot, from 1, or -1.</summary>
    public List<int> selectedSlotItems = [];

    public void UpdateSlotItem(int nSlotNo, int idx) => selectedSlotItems[nSlotNo] = idx + 1;

    public int GetPlacedSlotCount() => selectedSlotItems.Count(item => item >= 0);

    public bool IsClear() => selectedSlotItems.TrueForAll(item => item >= 0);

    public bool HaveToPlayPrologueCutscene() => !isProloguePlayed && GetPlacedSlotCount() == 0;

    public bool IsAbleToPlayEpilogueCutscene() => !isEpiloguePlayed && IsClear();

    public bool IsThisEpisodeCleared() => isEpiloguePlayed && IsClear();

    public void SetAsPlayedPrologueCutscene() => isProloguePlayed = true;

    public void SetAsPlayedEpilogueCutscene() => isEpiloguePlayed = true;
}
