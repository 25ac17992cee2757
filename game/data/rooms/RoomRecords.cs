using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Data.Rooms;

/// <summary>Applies the server's changes and the player's choices to an authored room.</summary>
public static class RoomRecords
{
    extension(EpisodeData room)
    {
        /// <param name="selectedSlotItems">The chosen item of each slot, counted from 1. -1 when none is chosen.</param>
        public void UpdateProgressData(IReadOnlyList<int> selectedSlotItems)
        {
            List<DecorationItemSlot> slots = room.listDecorationSlots;
            if (slots.Count < selectedSlotItems.Count)
                App.Current.Log.Error($"{slots.Count}, {selectedSlotItems.Count} episode count error");
            for (int i = 0; i < Math.Min(slots.Count, selectedSlotItems.Count); i++)
                slots[i].CurrnetSelectedItemIdx = selectedSlotItems[i] - 1;
        }

        public void UpdateSlotList(IEnumerable<AlteredDecorationItemSlotInfo> newerSlotList)
        {
            foreach (AlteredDecorationItemSlotInfo altered in newerSlotList)
                room.listDecorationSlots.Find(slot => slot.slotID == altered.slotID)?.UpdateSlotInfo(altered);
        }
    }

    private static void UpdateSlotInfo(this DecorationItemSlot slot, AlteredDecorationItemSlotInfo newInfo)
    {
        if (newInfo.version < slot.slotVersion)
            App.Current.Log.Error($"{slot.slotID} slot version sync error! : {slot.slotVersion}, {newInfo.version}");
        if (newInfo.version <= slot.slotVersion)
            return;

        slot.slotVersion = newInfo.version;
        (slot.price, slot.priority_1, slot.priority_2) = (newInfo.price, newInfo.priority_1, newInfo.priority_2);
    }
}
