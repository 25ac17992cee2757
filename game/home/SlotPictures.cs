using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Home;

/// <summary>The names of a slot's pictures; null where there is nothing to be seen.</summary>
public static class SlotPictures
{
    extension(DecorationItemSlot slot)
    {
        /// <summary>What was found in the room.</summary>
        public string? GetDefaultDecorationImage() => slot.hasDefaultImage ? GlobalFunctions.GetSlotImageName(slot.slotID * 10) : null;

        /// <summary>As it stands.</summary>
        public string? GetSlotDecorationImage() => slot.IsPurchaced ? slot.GetSlotDecorationImage(slot.CurrnetSelectedItemIdx) : slot.GetDefaultDecorationImage();

        public string? GetSlotDecorationImage(int idx) =>
            idx >= 0 && idx < slot.itemList.Count ? GlobalFunctions.GetSlotImageName(slot.itemList[idx].itemID) : null;
    }
}
