namespace Gildbrook.Contract.Home;

/// <summary>An authored change to a slot of a published room. Missing fields keep the values of the room.</summary>
public sealed class ChangedSlot
{
    private const int AsInRoom = int.MinValue;

    public int slotID;

    /// <summary>Version of the change, from 2. Each later change has a higher one, even for another slot.</summary>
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
