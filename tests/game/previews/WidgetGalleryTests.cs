using Gildbrook.Engine;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Interface;
using Gildbrook.Game.Previews;

namespace Gildbrook.Game.Tests.Previews;

public sealed class WidgetGalleryTests
{
    [Fact]
    public void Every_widget_can_be_pressed_without_an_error()
    {
        using var app = new App();
        var gallery = new WidgetGallery();
        app.Scenes.Add(new Canvas { gallery });
        app.Advance(0.02);

        List<Button> notClicked = [.. gallery.GetAll<Button>()];
        foreach (Button button in notClicked.ToArray())
        {
            button.Clicked += () => notClicked.Remove(button);
            app.Click((Box)button.Object);
        }

        app.Screen.Draw(new DrawList());

        Assert.Equal(0, app.Log.ErrorCount);
        // Two rows are below the lower edge of their list.
        Assert.Equal(["Disabled", "Member", "Member"], notClicked.Select(button => button.Object.Name));
    }
}
