namespace Gildbrook.Contract.Assets;

/// <summary>A font as drawn by the asset build. Measures are shares of the text size.</summary>
public sealed class FontRecord
{
    /// <summary>"Bold" or "ExtraBold".</summary>
    public string Weight = "";
    public float CapHeight;
    public string Characters = "";

    /// <summary>One for each character.</summary>
    public float[] Advances = [];

    /// <summary>From the smallest size to the largest.</summary>
    public List<FontSheetRecord> Sheets = [];
}

/// <summary>White glyphs on one picture, for texts up to a size in virtual units.</summary>
public sealed class FontSheetRecord
{
    /// <summary>Numbers for each mask: left, top, width and height on the picture, left and top from the pen, y down, all in pixels.</summary>
    public const int NumbersPerMask = 6;

    /// <summary>The name of the picture.</summary>
    public string Picture = "";
    public int Width;
    public int Height;

    /// <summary>Pixels per text size, and the largest text that the sheet is meant for.</summary>
    public float Size;
    public string Characters = "";

    /// <summary>For each character its fill, then its outline.</summary>
    public int[] Masks = [];
}
