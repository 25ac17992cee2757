using Gildbrook.Engine;
using Gildbrook.Engine.Interface;
using Gildbrook.Game.Framework.Widgets;

namespace Gildbrook.Game.Tests.Framework.Widgets;

public sealed class PlateButtonTests
{
    [Fact]
    public void A_button_turns_grey_while_it_cannot_be_used()
    {
        using var app = new App();
        var button = new PlateButton("Play", Plate.Primary, "Play");
        Image face = button.Get<Image>()!;
        Assert.Equal(("button_primary", Theme.OnGreen), (face.PictureName, button.Label.Outline));

        button.Button.IsInteractable = false;
        Assert.Equal(("button_disabled", Theme.OnGrey), (face.PictureName, button.Label.Outline));

        button.Button.IsInteractable = true;
        Assert.Equal("button_primary", face.PictureName);
    }
}
