using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Home;

/// <summary>A picture of a room in its current state, without interaction.</summary>
public sealed class RoomPicture : Box
{
    public RoomPicture(EpisodeData room)
        : base("Room picture", size: (Screen.Width, Screen.Height))
    {
        Add(new Box("Walls") { new Image($"{room.EpisodeCode}_{room.spriteMainBG}") { TakesPointer = false } });
        foreach (DecorationItemSlot slot in room.listDecorationSlots.OrderBy(static slot => slot.layerPriority))
        {
            if (slot.GetSlotIcon() is { } picture)
                Add(new Box(slot.itemName, at: (slot.Place.X, slot.Place.Y)) { new Image(picture) { TakesPointer = false } });
        }
    }
}
