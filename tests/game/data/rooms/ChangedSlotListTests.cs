using Gildbrook.Contract.Home;
using Gildbrook.Game.Data.Rooms;

namespace Gildbrook.Game.Tests.Data.Rooms;

public sealed class ChangedSlotListTests
{
    [Fact]
    public void The_latest_version_never_falls_and_a_known_slot_keeps_its_place()
    {
        var slots = new AlteredDecorationItemSlotInfoContainer();
        Assert.Equal(1u, slots.GetLastestSlotVersion());
        slots.UpdateAlteredSlotList([Slot(1001101, 5), Slot(1001201, 2), Slot(1001101, 3)]);
        Assert.Equal(5u, slots.GetLastestSlotVersion());
        slots.UpdateAlteredSlotList([Slot(1001101, 4)]);
        Assert.Equal(5u, slots.GetLastestSlotVersion());
        Assert.Equal([(1001101, 4u), (1001201, 2u)], slots.listAlteredSlots.Select(static slot => (slot.slotID, slot.version)));
        Assert.Equal(1001201, Assert.Single(slots.GetNewerVersionSlotList(10012)).slotID);
    }

    private static AlteredDecorationItemSlotInfo Slot(int id, uint version) => new() { slotID = id, version = version };
}
