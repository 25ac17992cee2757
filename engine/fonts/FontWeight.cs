namespace Gildbrook.Engine.Fonts;

public enum FontWeight
{
    /// <summary>700, for sentences.</summary>
    Bold,

    /// <summary>800, for titles, buttons and numbers.</summary>
    ExtraBold,
}
