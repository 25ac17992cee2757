namespace Gildbrook.Contract.Home;

/// <summary>A change to a slot of a published room, as authored. What is left out stays as the room has it.</summary>
public sealed class ChangedSlot
{
    private const int AsInRoom = int.MinValue;

    public int slotID;

    /// <summary>From 2 on. Each later change has a higher one, whatever its slot.</summary>
    public uint version;
    public int price = AsInRoom;
    public int priority_1 = AsInRoom;
    public int priority_2 = AsInRoom;

    public AlteredDecorationItemSlotInfo Complete(DecorationItemSlotInfo slot) => new()
    {
        slotID = slotID,
        version = version,
        price = price == AsInRoom ? slot.price : price,
        priority_1 = priority_1 == AsInRoom ? slot.priority_1 : priority_1,
        priority_2 = priority_2 == AsInRoom ? slot.priority_2 : priority_2,
    };
}
