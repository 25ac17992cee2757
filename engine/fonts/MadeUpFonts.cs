using System.Numerics;
using Gildbrook.Engine.Drawing;

namespace Gildbrook.Engine.Fonts;

/// <summary>Font for apps without art: plain blocks with realistic, constant measures.</summary>
public sealed class MadeUpFonts : IFontSource
{
    private static readonly Font _font = Make();

    public Font Get(FontWeight weight) => _font;

    private static Font Make()
    {
        var advances = new Dictionary<char, float>();
        var glyphs = new Dictionary<char, GlyphMasks>();
        for (char character = ' '; character < '\u2400'; character++)
        {
            float advance = AdvanceOf(character);
            advances[character] = advance;
            if (!char.IsWhiteSpace(character))
            {
                var fill = new GlyphMask(DrawList.WholePicture, new Vector4(0.05f, 0, advance - 0.05f, 0.7f));
                var outline = new GlyphMask(DrawList.WholePicture, new Vector4(-0.05f, -0.1f, advance + 0.05f, 0.8f));
                glyphs[character] = new GlyphMasks(fill, outline);
            }
        }

        return new Font
        {
            CapHeight = 0.71f,
            Advances = advances,
            Sheets = [new FontSheet(64, new Picture(0, "", new Vector2(100)), glyphs)],
        };
    }

    private static float AdvanceOf(char character)
    {
        if ("iljI.,:;'!| ".Contains(character))
            return 0.3f;
        return char.IsUpper(character) ? 0.7f : 0.6f;
    }
}
