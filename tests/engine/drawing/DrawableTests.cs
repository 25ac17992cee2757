using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tests.Drawing;

public sealed class DrawableTests
{
    [Fact]
    public void Movement_is_drawn_between_two_ticks_but_not_from_where_an_object_was_hidden()
    {
        using var app = new App();
        SceneObject crate = app.Scenes.Add(new SceneObject("Crate") { new Sprite("crate") });
        app.Advance(app.Clock.TickLength * 1.5);
        Assert.Equal(0, Draw());
        Assert.Equal(50, MoveAndDraw());

        app.Post(crate.Hide);
        app.Tick();
        Assert.Null(Draw());
        crate.Show();
        Assert.Equal(200, MoveAndDraw());

        float? MoveAndDraw()
        {
            app.Post(() => crate.LocalPosition += new Vector3(100, 0, 0));
            app.Tick();
            return Draw();
        }

        float? Draw()
        {
            var list = new DrawList();
            app.Screen.Draw(list);
            return list.Count == 0 ? null : list.Quads[0].Place.Translation.X;
        }
    }
}
