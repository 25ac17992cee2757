using Gildbrook.Content;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;
using Gildbrook.Game.Home.Slots;
using Gildbrook.Game.Previews;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Home;

public sealed class FurnitureMotionTests
{
    public static TheoryData<int> Rooms => [.. ServedGame.Rooms];

    [Theory]
    [MemberData(nameof(Rooms))]
    public void Furniture_of_each_room_moves_and_costs_no_memory(int code)
    {
        using var shipped = new ShippedApp();
        PreviewBook.TakeRooms(new DiskFiles(ContentFolder.ServedPath));
        string? motion = BundleShelf.Find(ContentPaths.BundleOf(code))!.ReadText(RoomFiles.Motion);

        DecorationItemDetail[] items =
        [
            .. RoomBook
                .Find(code)!.listDecorationSlots
                .SelectMany(static slot => slot.itemList)
                .Where(static item => item.prefItem is not null),
        ];
        Assert.Equal(motion is null ? 0 : RecordJson.Read<RoomMotion>(motion)!.items.Count, items.Length);
        var canvas = new Canvas();
        foreach (DecorationItemDetail item in items)
            canvas.Add(new Box("Item") { new MovingParts(item.prefItem!) });
        shipped.App.Scenes.Add(canvas);

        var list = new DrawList();
        DrawFor(shipped, list, 50);
        Assert.Equal(0, Memory.CountAllocated(() => DrawFor(shipped, list, 100)));
        Assert.Empty(shipped.Errors);
    }

    private static void DrawFor(ShippedApp shipped, DrawList list, int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            shipped.App.Advance(1 / 60.0);
            shipped.App.Screen.Draw(list);
        }
    }
}
