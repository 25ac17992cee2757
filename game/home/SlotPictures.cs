using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Home;

/// <summary>The names of a slot's pictures; null where there is nothing to be seen.</summary>
public static class SlotPictures
{
    /// <summary>The item in one picture. Only one that lacks something without its moving form has an icon of its own.</summary>
    public static string GetItemIcon(int itemID) =>
        App.Current.Options.Pictures.Find($"{itemID}_icon")?.Name ?? GlobalFunctions.GetSlotImageName(itemID);

    extension(DecorationItemSlot slot)
    {
        /// <summary>What was found in the room.</summary>
        public string? GetDefaultDecorationImage() => slot.hasDefaultImage ? GlobalFunctions.GetSlotImageName(slot.slotID * 10) : null;

        public string? GetSlotDecorationImage(int idx) =>
            idx >= 0 && idx < slot.itemList.Count ? GlobalFunctions.GetSlotImageName(slot.itemList[idx].itemID) : null;

        /// <summary>As it stands, complete without anything that moves.</summary>
        public string? GetSlotIcon() => slot.IsPurchaced
            ? slot.CurrnetSelectedItemIdx < slot.itemList.Count ? GetItemIcon(slot.itemList[slot.CurrnetSelectedItemIdx].itemID) : null
            : slot.GetDefaultDecorationImage();

        /// <summary>The moving form of an item, to be laid over its picture.</summary>
        public ItemMotion? TryGetAnimationObj(int idx) => idx >= 0 && idx < slot.itemList.Count ? slot.itemList[idx].prefItem : null;
    }
}
