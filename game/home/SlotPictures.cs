using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Home;

/// <summary>Returns the names of a slot's pictures, or null when nothing is visible.</summary>
public static class SlotPictures
{
    /// <summary>
    /// Returns a still picture of the item. Items that are incomplete without their moving parts have a separate one.
    /// </summary>
    public static string GetItemIcon(int itemID) =>
        App.Current.Options.Pictures.Find($"{itemID}_icon")?.Name ?? GlobalFunctions.GetSlotImageName(itemID);

    extension(DecorationItemSlot slot)
    {
        /// <summary>Returns the picture of the slot before it was furnished.</summary>
        public string? GetDefaultDecorationImage() => slot.hasDefaultImage ? GlobalFunctions.GetSlotImageName(slot.slotID * 10) : null;

        public string? GetSlotDecorationImage(int idx) =>
            idx >= 0 && idx < slot.itemList.Count ? GlobalFunctions.GetSlotImageName(slot.itemList[idx].itemID) : null;

        /// <summary>Returns a still picture of the slot in its current state.</summary>
        public string? GetSlotIcon() => slot.IsPurchaced
            ? slot.CurrnetSelectedItemIdx < slot.itemList.Count ? GetItemIcon(slot.itemList[slot.CurrnetSelectedItemIdx].itemID) : null
            : slot.GetDefaultDecorationImage();

        /// <summary>Returns the moving parts of an item, which are drawn above its picture.</summary>
        public ItemMotion? TryGetAnimationObj(int idx) => idx >= 0 && idx < slot.itemList.Count ? slot.itemList[idx].prefItem : null;
    }
}
