using Gildbrook.Content;
using Gildbrook.Contract.Assets;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Home;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Interface;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Assets;
using Gildbrook.Game.Home.Slots;

namespace Gildbrook.Game.Tests.Home;

public sealed class FurnitureMotionTests
{
    [Theory]
    [InlineData(10011, 9)]
    [InlineData(10012, 12)]
    [InlineData(10013, 9)]
    [InlineData(10021, 9)]
    [InlineData(10022, 9)]
    [InlineData(10023, 9)]
    [InlineData(20011, 12)]
    [InlineData(20012, 9)]
    public void Furniture_of_each_room_moves_and_costs_no_memory(int code, int movingItems)
    {
        using var shipped = new ShippedApp();
        string set = code < 20000 ? ContentPaths.LegacyBundles : ContentPaths.IntegratedBundles;
        string name = ContentPaths.BundleOf(code);
        string file = Path.Combine(ContentFolder.ServedPath, "content", set, name);
        var bundle = AssetBundle.Open(name, () => File.OpenRead(file));
        BundleShelf.Put(bundle);
        ((ShippedPictures)shipped.App.Options.Pictures).Take(bundle);

        DecorationItemDetail[] items = [.. RoomBook.Find(code)!.listDecorationSlots.SelectMany(static slot => slot.itemList).Where(static item => item.prefItem is not null)];
        Assert.Equal(movingItems, items.Length);
        var canvas = new Canvas();
        foreach (DecorationItemDetail item in items)
            canvas.Add(new Box("Item") { new MovingParts(item.prefItem!) });
        shipped.App.Scenes.Add(canvas);

        var list = new DrawList();
        DrawFor(shipped, list, 50);
        // The runtime may allocate once when it compiles a method anew; furniture that did would do so in each round.
        Assert.Equal(0, Enumerable.Range(0, 3).Min(_ => Measure(shipped, list)));
        Assert.Empty(shipped.Errors);
    }

    private static long Measure(ShippedApp shipped, DrawList list)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        DrawFor(shipped, list, 100);
        return GC.GetAllocatedBytesForCurrentThread() - before;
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
