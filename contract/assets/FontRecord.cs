namespace Gildbrook.Contract.Assets;

/// <summary>A font drawn by the asset build. All measures are fractions of the text size.</summary>
public sealed class FontRecord
{
    /// <summary>"Bold" or "ExtraBold".</summary>
    public string Weight = "";
    public float CapHeight;
    public string Characters = "";

    /// <summary>Advance width of each character in <see cref="Characters"/>.</summary>
    public float[] Advances = [];

    /// <summary>Sheets from the smallest size to the largest.</summary>
    public List<FontSheetRecord> Sheets = [];
}

/// <summary>A picture with white glyphs, drawn for texts up to <see cref="Size"/>.</summary>
public sealed class FontSheetRecord
{
    /// <summary>
    /// Numbers per mask: left, top, width and height on the picture, then left and top relative to the pen. In pixels,
    /// y down.
    /// </summary>
    public const int NumbersPerMask = 6;

    /// <summary>Name of the picture with the glyphs.</summary>
    public string Picture = "";
    public int Width;
    public int Height;

    /// <summary>
    /// The text size at which the glyphs are drawn, in pixels. The sheet is meant for texts up to this size, in units.
    /// </summary>
    public float Size;
    public string Characters = "";

    /// <summary>Two masks for each character: first its fill, then its outline.</summary>
    public int[] Masks = [];
}
