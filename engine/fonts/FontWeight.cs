namespace Gildbrook.Engine.Fonts;

public enum FontWeight
{
    /// <summary>Weight 700, for sentences.</summary>
    Bold,

    /// <summary>Weight 800, for titles, buttons and numbers.</summary>
    ExtraBold,
}
