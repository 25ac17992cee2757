using Gildbrook.Contract.Home;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Previews;

/// <summary>Shows the icon and number of a slot in the preview of a room's layout.</summary>
public sealed class EpisoderEditorSlot : Box
{
    /// <summary>The number is shown beside the icon, since slots can be close together.</summary>
    public EpisoderEditorSlot(DecorationItemSlot slot)
        : base($"Slot{slot.slotID}", at: (slot.Place.X, slot.Place.Y), size: (86, 86))
    {
        Add(new Image(GlobalFunctions.GetSlotTypeImageName(slot.slotCategory)));
        Add(new Box("Number", at: (62, 0), size: (60, 50)) { new Label($"{slot.SlotIndex + 1}", 38, outline: Theme.OnWood) });
        Add(new Button(static () => App.Current.Log.Info("click button")));
    }
}
