using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Gildbrook.Engine.Drawing;

namespace Gildbrook.Engine.Fonts;

/// <summary>
/// Where a glyph lies on its sheet and on the screen. <paramref name="Source"/> is left, top, width and height as
/// fractions of the sheet, y down. <paramref name="Area"/> is left, bottom, right and top relative to the pen on the
/// base line, as fractions of the text size.
/// </summary>
public readonly record struct GlyphMask(Vector4 Source, Vector4 Area);

/// <summary>
/// The white shapes of a character, which are tinted when drawn. The outline's mask covers the glyph and its border.
/// </summary>
public readonly record struct GlyphMasks(GlyphMask Fill, GlyphMask Outline);

/// <summary>
/// Glyphs drawn for texts up to a size in virtual units. A large sheet may lack characters that smaller ones have.
/// </summary>
public sealed record FontSheet(float Size, Picture Picture, IReadOnlyDictionary<char, GlyphMasks> Glyphs);

/// <summary>Glyphs and measures of a font. All measures are fractions of the text size.</summary>
public sealed class Font
{
    public required float CapHeight { get; init; }

    public required IReadOnlyDictionary<char, float> Advances { get; init; }

    /// <summary>Sheets from the smallest size to the largest.</summary>
    public required IReadOnlyList<FontSheet> Sheets { get; init; }

    /// <summary>
    /// Distance between base lines. The font's own value leaves room for stacked accents, which European languages
    /// don't use.
    /// </summary>
    public float LineHeight => 1.2f;

    public bool Has(char character) => Advances.ContainsKey(character);

    /// <summary>Finds a character on the smallest sheet that is large enough, else on the largest that has it.</summary>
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
