using Gildbrook.Contract.Home;
using Gildbrook.Game.Data.Network;

namespace Gildbrook.Game.Data.Rooms;

/// <summary>Buying for the player's current room, whatever it is paid with.</summary>
public static class RoomFurnishing
{
    extension(IEpisodeProgress rooms)
    {
        /// <summary>
        /// Buys an item or, at price 0, changes it. It stands and is paid for at once; when it can't be paid, or when the
        /// server refuses, everything is as before.
        /// </summary>
        /// <param name="onComplete">Told once whether the choice stands.</param>
        public void SetCurrentEpisodeSlotItem(int slotIdx, int nIdx, int price, uint slotVersion, Action<bool> onComplete)
        {
            if (!rooms.IsEnoughToSpendCoin(price) || rooms is not { CurrentEpisodeProgressInfo: { } record, currentEpisodeData: { } room })
            {
                onComplete(false);
                return;
            }

            int before = record.selectedSlotItems[slotIdx];
            NetworkMessageFunctions.Net_SelectEpisodeSlot(room.episodeNo, room.episodeSubNo, slotIdx, nIdx, price, slotVersion, (stands, _) =>
            {
                if (!stands)
                {
                    rooms.SpendCoin(-price);
                    Place(before);
                }

                onComplete(stands);
            });
            rooms.SpendCoin(price);
            Place(nIdx + 1);
            DataManager.Instance.SaveProgress();

            // In the player's record and in the room that he sees.
            void Place(int item)
            {
                record.selectedSlotItems[slotIdx] = item;
                room.UpdateProgressData(record.selectedSlotItems);
            }
        }
    }

    /// <summary>Shows in the room what the player has chosen for it. Its record is made when missing.</summary>
    internal static void TakeUp(List<EpisodeProgressInfo> records, EpisodeData room)
    {
        EpisodeProgressInfo? record = records.Find(record => record.episodeCode == room.EpisodeCode);
        if (record is null)
            records.Add(record = new EpisodeProgressInfo { episodeCode = room.EpisodeCode, isOpened = true });
        // A record that is too short would count as a finished room.
        while (record.selectedSlotItems.Count < room.listDecorationSlots.Count)
            record.selectedSlotItems.Add(-1);
        room.UpdateProgressData(record.selectedSlotItems);
    }
}
