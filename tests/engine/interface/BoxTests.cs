using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Interface;

namespace Gildbrook.Engine.Tests.Interface;

public sealed class BoxTests : IDisposable
{
    private readonly App _app = new();

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Boxes_follow_the_anchored_part_of_their_parent()
    {
        var corner = new Box("Corner", at: (-50, -40), size: (60, 60), anchor: Anchor.TopRight);
        var shade = new Box("Shade", size: (-20, -20), anchor: Anchor.Fill);
        var inner = new Box("Inner", anchor: Anchor.BottomLeft, size: (10, 10));
        shade.Add(inner);
        var panel = new Box("Panel", size: (400, 300)) { corner, shade };
        _app.Scenes.Add(new Canvas { panel });

        Assert.Equal(new Vector2(960 + 200 - 50, 540 + 150 - 40), corner.ToWorld(Vector2.Zero));
        Assert.Equal(new Vector2(380, 280), shade.Size);

        panel.Size = new Vector2(600, 500);

        Assert.Equal(new Vector2(960 + 300 - 50, 540 + 250 - 40), corner.ToWorld(Vector2.Zero));
        Assert.Equal(new Vector2(-50, -40), corner.At);
        Assert.Equal(new Vector2(580, 480), shade.Size);
        Assert.Equal(new Vector2(960 - 290, 540 - 240), inner.ToWorld(Vector2.Zero));
    }

    [Fact]
    public void A_moved_box_keeps_its_offset_when_the_parent_grows()
    {
        var mark = new Box("Mark", at: (0, 10), size: (20, 20), anchor: Anchor.Top);
        var panel = new Box("Panel", size: (100, 100)) { mark };
        mark.LocalPosition += new Vector3(5, 0, 0);

        panel.Size = new Vector2(100, 300);

        Assert.Equal(new Vector2(5, 10), mark.At);
        Assert.Equal(new Vector3(5, 160, 0), mark.LocalPosition);
    }

    [Fact]
    public void A_canvas_fills_the_screen_whatever_the_scene_shows()
    {
        _app.Screen.View = new View(Vector2.Zero, 360);
        var corner = new Box("Corner", anchor: Anchor.TopRight);
        _app.Scenes.Add(new Canvas { corner });

        Vector2 place = corner.ToWorld(Vector2.Zero);
        Assert.Equal(640, place.X, 3);
        Assert.Equal(360, place.Y, 3);
    }

    [Fact]
    public void A_box_without_a_size_takes_that_of_its_picture()
    {
        var icon = new Box("Icon") { new Image("icon_coin") };
        var shade = new Box("Shade", anchor: Anchor.Fill) { new Image("shade") };
        _ = new Box("Panel", size: (40, 30)) { icon, shade };

        Assert.Equal(new Vector2(100), icon.Size);
        Assert.Equal(new Vector2(40, 30), shade.Size);
    }
}
