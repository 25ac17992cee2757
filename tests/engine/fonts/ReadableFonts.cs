using System.Numerics;
using System.Text;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Fonts;
using Gildbrook.Engine.Tests.Drawing;

namespace Gildbrook.Engine.Tests.Fonts;

/// <summary>
/// Fonts whose drawn letters can be read again: the place of a letter on its sheet is its code. Each weight has a small sheet,
/// and a large one without lower-case umlauts.
/// </summary>
internal sealed class ReadableFonts : IFontSource
{
    private const float Height = 0.7f;
    private const float Border = 0.1f;
    private static readonly string[] _sheets = ["small bold", "large bold", "small", "large"];

    private readonly Font _bold = Make(0, capHeight: 0.6f);
    private readonly Font _extraBold = Make(2, capHeight: Height);

    public Font Get(FontWeight weight) => weight == FontWeight.Bold ? _bold : _extraBold;

    /// <summary>
    /// Returns all drawn lines with their left and right end, base line and size, relative to the middle of the screen, such as
    /// "-85.5..85.5 at -14, size 40 small: Level 12".
    /// </summary>
    public static string Read(DrawList list)
    {
        var text = new StringBuilder();
        var line = new StringBuilder();
        string before = "";
        float start = 0;
        float end = 0;
        foreach (ref readonly Quad quad in list.Quads)
        {
            bool isOutline = quad.Source.Y == 1;
            float size = quad.Place.M22 / (isOutline ? Height + (2 * Border) : Height);
            float border = isOutline ? Border * size : 0;
            float left = quad.Place.M31 - (quad.Place.M11 / 2) + border - (Screen.Width / 2);
            float y = quad.Place.M32 - (quad.Place.M22 / 2) + border - (Screen.Height / 2);
            string kind = FormattableString.Invariant($" at {y:0.#}, size {size:0.#} {_sheets[quad.Picture]}")
                + (isOutline ? " outline" : "")
                + quad.DescribeTint();
            if (kind != before || left < start)
            {
                EndLine();
                (before, start, end) = (kind, left, left);
            }

            // A space has no glyph.
            if (left > end + 1)
                line.Append(' ', (int)MathF.Round((left - end) / (0.3f * size)));
            line.Append((char)quad.Source.X);
            end = left + quad.Place.M11 - (2 * border);
        }

        EndLine();
        return text.ToString();

        void EndLine()
        {
            if (line.Length > 0)
                text.Append(FormattableString.Invariant($"{start:0.#}..{end:0.#}{before}: {line}\n"));
            line.Clear();
        }
    }

    private static Font Make(int firstSheet, float capHeight)
    {
        IReadOnlyDictionary<char, float> advances = new MadeUpFonts().Get(FontWeight.Bold).Advances;
        return new Font
        {
            CapHeight = capHeight,
            Advances = advances,
            Sheets = [MakeSheet(firstSheet, 32, ""), MakeSheet(firstSheet + 1, 64, "äöüß")],
        };

        FontSheet MakeSheet(int number, float size, string missing) =>
            new(size, new Picture(number, "", new Vector2(100)), advances
                .Where(letter => !char.IsWhiteSpace(letter.Key) && !missing.Contains(letter.Key))
                .ToDictionary(static letter => letter.Key, static letter => MakeGlyph(letter.Key, letter.Value)));
    }

    private static GlyphMasks MakeGlyph(char letter, float advance) => new(
        new GlyphMask(new Vector4(letter, 0, 1, 1), new Vector4(0, 0, advance, Height)),
        new GlyphMask(new Vector4(letter, 1, 1, 1), new Vector4(-Border, -Border, advance + Border, Height + Border)));
}
