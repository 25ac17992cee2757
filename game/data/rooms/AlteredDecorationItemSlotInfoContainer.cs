using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Data.Rooms;

/// <summary>Slots whose price or order the server has changed since their rooms were published.</summary>
public sealed class AlteredDecorationItemSlotInfoContainer : AlteredDecorationItemSlotInfoToSave
{
    private uint _lastestVersion = 1;

    /// <summary>
    /// Returns the version of the newest known change. It never decreases, even when a slot returns to an older
    /// version.
    /// </summary>
    public uint GetLastestSlotVersion() =>
        _lastestVersion = listAlteredSlots.Select(static slot => slot.version).Append(_lastestVersion).Max();

    /// <summary>Adds changed slots. A slot that is already in the list keeps its position.</summary>
    public void UpdateAlteredSlotList(AlteredDecorationItemSlotInfo[] newSlots)
    {
        _lastestVersion = newSlots.Select(static slot => slot.version).Append(GetLastestSlotVersion()).Max();
        var slots = new OrderedDictionary<int, AlteredDecorationItemSlotInfo>();
        foreach (AlteredDecorationItemSlotInfo slot in listAlteredSlots.Concat(newSlots))
            slots[slot.slotID] = slot;
        listAlteredSlots = [.. slots.Values];
    }

    public IEnumerable<AlteredDecorationItemSlotInfo> GetNewerVersionSlotList(int episodeCode) =>
        listAlteredSlots.Where(slot => GlobalFunctions.GetEpisodeCodeFromSlotID(slot.slotID) == episodeCode);
}
