namespace Gildbrook.Engine.Fonts;

/// <summary>One line of a text. The width is a fraction of the text size.</summary>
internal readonly record struct TextLine(int Start, int End, float Width)
{
    /// <summary>Replaces characters that the font doesn't have.</summary>
    private const char Unknown = '?';

    public static char Shown(char character, Font font) =>
        font.Has(character) || char.IsControl(character) ? character : Unknown;

    /// <summary>
    /// Splits a text at line feeds, and at spaces where a line gets too wide. Words are split only when they are too
    /// wide alone.
    /// </summary>
    public static void Split(string text, Font font, float maxWidth, List<TextLine> lines)
    {
        int start = 0;
        int lastSpace = -1;
        float width = 0;
        float widthAtSpace = 0;
        for (int i = 0; i < text.Length; i++)
        {
            char character = Shown(text[i], font);
            if (character == '\n')
            {
                lines.Add(new TextLine(start, i, width));
                (start, lastSpace, width) = (i + 1, -1, 0);
                continue;
            }

            if (character == ' ')
                (lastSpace, widthAtSpace) = (i, width);
            float advance = font.Advances.GetValueOrDefault(character);
            if (width + advance > maxWidth && character != ' ' && i > start)
            {
                bool isWordBroken = lastSpace < 0;
                lines.Add(isWordBroken ? new TextLine(start, i, width) : new TextLine(start, lastSpace, widthAtSpace));
                start = isWordBroken ? i : lastSpace + 1;
                lastSpace = -1;
                width = 0;
                i = start - 1;
                continue;
            }

            width += advance;
        }

        lines.Add(new TextLine(start, text.Length, width));
    }
}
