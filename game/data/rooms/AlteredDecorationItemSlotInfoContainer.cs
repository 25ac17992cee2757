using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Data.Rooms;

/// <summary>Prices and order of slots that the server has changed since their rooms were published.</summary>
public sealed class AlteredDecorationItemSlotInfoContainer : AlteredDecorationItemSlotInfoToSave
{
    private uint _lastestVersion = 1;

    /// <summary>Of the newest change known. It never falls, though a slot may go back to an older version.</summary>
    public uint GetLastestSlotVersion() => _lastestVersion = listAlteredSlots.Select(static slot => slot.version).Append(_lastestVersion).Max();

    /// <summary>A slot that is known keeps its place in the list.</summary>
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
