namespace Gildbrook.Game.Framework.Popups;

/// <summary>What lies between a popup and the scene. Without any the scene can be used still.</summary>
public enum PopupShade
{
    Dark,
    Light,
    None,
}
