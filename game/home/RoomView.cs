using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Home;

/// <summary>A room as it stands: what was found in it, and what the player has chosen since.</summary>
public sealed class RoomView : Box
{
    private const int NothingChosen = -1;

    /// <param name="room">Its pictures are named after its code.</param>
    /// <param name="chosen">For each slot the number of its item, −1 for none yet.</param>
    public RoomView(EpisodeData room, IReadOnlyList<int> chosen)
        : base("Room", anchor: Anchor.Fill)
    {
        Add(new Box("Walls", size: (1920, 1440)) { new Image($"{room.EpisodeCode}_{room.spriteMainBG}") { TakesPointer = false } });
        foreach ((DecorationItemSlot slot, int index) in room.listDecorationSlots.Select(static (slot, index) => (slot, index)).OrderBy(static item => item.slot.layerPriority))
        {
            if (PictureOf(slot, index < chosen.Count ? chosen[index] : NothingChosen) is { } picture)
                Add(new Box(slot.itemName, at: (slot.iconPos[0], slot.iconPos[1])) { new Image(picture) { TakesPointer = false } });
        }
    }

    /// <summary>Null when nothing stands there.</summary>
    private static string? PictureOf(DecorationItemSlot slot, int chosen)
    {
        int item = Math.Max(chosen, 0);
        bool hasPicture = chosen > 0 ? slot.itemList.Count > 0 : slot.hasDefaultImage && (chosen < 0 || slot.itemList.Count > 0);
        return hasPicture ? $"{slot.slotID * 10 + item}_img" : null;
    }
}
