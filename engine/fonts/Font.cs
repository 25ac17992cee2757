using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Gildbrook.Engine.Drawing;

namespace Gildbrook.Engine.Fonts;

/// <summary>
/// Part of a sheet (left, top, width and height as shares, y down) and where it goes: left, bottom, right, top from
/// the pen on the base line, in shares of the text size.
/// </summary>
public readonly record struct GlyphMask(Vector4 Source, Vector4 Area);

/// <summary>White shapes of a character, to be tinted. The outline's mask covers the whole shape and its edge.</summary>
public readonly record struct GlyphMasks(GlyphMask Fill, GlyphMask Outline);

/// <summary>Glyphs drawn for texts up to a size, in virtual units. A sheet may lack characters that smaller ones have.</summary>
public sealed record FontSheet(float Size, Picture Picture, IReadOnlyDictionary<char, GlyphMasks> Glyphs);

/// <summary>Measures are shares of the text size.</summary>
public sealed class Font
{
    public required float CapHeight { get; init; }

    public required IReadOnlyDictionary<char, float> Advances { get; init; }

    /// <summary>From the smallest size to the largest.</summary>
    public required IReadOnlyList<FontSheet> Sheets { get; init; }

    /// <summary>From base line to base line. The font's own measure leaves room for accents that European names do not stack.</summary>
    public float LineHeight => 1.2f;

    public bool Has(char character) => Advances.ContainsKey(character);

    /// <summary>From the smallest sheet that is large enough, or the largest that knows the character.</summary>
    public bool TryFind(char character, float size, [NotNullWhen(true)] out FontSheet? sheet, out GlyphMasks masks)
    {
        sheet = null;
        masks = default;
        for (int i = 0; i < Sheets.Count; i++)
        {
            if (!Sheets[i].Glyphs.TryGetValue(character, out GlyphMasks found))
                continue;

            (sheet, masks) = (Sheets[i], found);
            if (sheet.Size >= size)
                break;
        }

        return sheet is not null;
    }
}
