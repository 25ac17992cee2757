namespace Gildbrook.Game.Framework.Popups;

/// <summary>Shows a scene's popups above everything else, with a shade that blocks the pointer for everything below.</summary>
public static class PopupCanvas
{
    public const int Order = 10;

    public static Canvas Make()
    {
        var shade = new Image(Picture.White);
        return new Canvas("Popups", Order)
        {
            new Box("Shade", anchor: Anchor.Fill) { shade },
            new Box("Shown", anchor: Anchor.Fill) { new PopupLibrary(shade) },
        };
    }
}
