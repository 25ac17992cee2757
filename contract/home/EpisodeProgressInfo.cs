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

    /// <summary>The chosen item of each slot, counted from 1. -1 when none is chosen.</summary>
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
