namespace Gildbrook.Game.Framework.Popups;

/// <summary>The shade between a popup and the scene. Without a shade, the scene can still be used.</summary>
public enum PopupShade
{
    Dark,
    Light,
    None,
}
