using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Data;

/// <summary>Prices and order of slots that the server has changed since their rooms were published.</summary>
public sealed class AlteredDecorationItemSlotInfoContainer : AlteredDecorationItemSlotInfoToSave
{
    private const uint FirstVersion = 1;

    /// <summary>Of the newest change known.</summary>
    public uint GetLastestSlotVersion()
    {
        uint latest = FirstVersion;
        foreach (AlteredDecorationItemSlotInfo slot in listAlteredSlots)
            latest = Math.Max(latest, slot.version);
        return latest;
    }

    /// <summary>A slot that is known keeps its place in the list.</summary>
    public void UpdateAlteredSlotList(AlteredDecorationItemSlotInfo[] newSlots)
    {
        var slots = new OrderedDictionary<int, AlteredDecorationItemSlotInfo>();
        foreach (AlteredDecorationItemSlotInfo slot in listAlteredSlots.Concat(newSlots))
            slots[slot.slotID] = slot;
        listAlteredSlots = [.. slots.Values];
    }

    public IEnumerable<AlteredDecorationItemSlotInfo> GetNewerVersionSlotList(int episodeCode) =>
        listAlteredSlots.Where(slot => slot.slotID / 100 == episodeCode);
}
