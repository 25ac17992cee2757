namespace Gildbrook.Engine.Fonts;

/// <summary>Moves the breaks of a wrapped text, so that its lines are about equally long or end where a sentence does.</summary>
internal static class EvenLines
{
    /// <summary>
    /// Cost of a line break that is not at the end of a sentence. It is added to the squared deviations of the lines
    /// from their average length.
    /// </summary>
    private const float BreakCost = 0.15f;
    private const float CommaCost = 0.1f;
    private const float Tolerance = 0.001f;

    /// <param name="maxWidth">Max length of a line, relative to the text size.</param>
    /// <param name="lines">The lines of the text. Their number stays the same.</param>
    public static void Balance(string text, Font font, float maxWidth, List<TextLine> lines)
    {
        for (int first = 0; first < lines.Count; first++)
        {
            int last = first;
            bool hasBrokenWord = false;
            while (last + 1 < lines.Count && text[lines[last].End] != '\n')
                hasBrokenWord |= lines[last].End == lines[++last].Start;
            if (last > first && !hasBrokenWord)
                BalanceParagraph(text, font, maxWidth + Tolerance, lines, first, last - first + 1);
            first = last;
        }
    }

    private static void BalanceParagraph(string text, Font font, float maxWidth, List<TextLine> lines, int first, int count)
    {
        List<Word> words = ReadWords(text, font, lines[first].Start, lines[first + count - 1].End);
        float average = words[^1].Right / count;
        // For each number of lines and each last word: the lowest possible cost, and the first word of the last line.
        var best = new (float Cost, int Begin)[count + 1, words.Count + 1];
        for (int line = 0; line <= count; line++)
        {
            for (int end = 0; end <= words.Count; end++)
                best[line, end] = (line == 0 && end == 0 ? 0 : float.PositiveInfinity, 0);
        }

        for (int line = 1; line <= count; line++)
        {
            for (int end = line; end <= words.Count; end++)
            {
                float breakCost = end == words.Count ? 0 : CostOfBreak(end);
                for (int begin = end - 1; begin >= line - 1 && words[end - 1].Right - words[begin].Left <= maxWidth; begin--)
                {
                    float miss = ((words[end - 1].Right - words[begin].Left) / average) - 1;
                    float cost = best[line - 1, begin].Cost + (miss * miss) + breakCost;
                    if (cost < best[line, end].Cost)
                        best[line, end] = (cost, begin);
                }
            }
        }

        if (float.IsInfinity(best[count, words.Count].Cost))
            return;

        int start = best[count, words.Count].Begin;
        for (int line = count, end = words.Count; line > 0; line--)
        {
            int previous = best[line - 1, start].Begin;
            if (start > 0 && start + 2 < end && IsTorn(start) && words[start].Right - words[previous].Left <= maxWidth)
                start++;
            lines[first + line - 1] = new TextLine(words[start].Start, words[end - 1].End, words[end - 1].Right - words[start].Left);
            (start, end) = (previous, start);
        }

        // Whether a line would begin with the last word of a clause. That word moves up if there is room for it.
        bool IsTorn(int begin) => CostOfBreak(begin) == BreakCost && CostOfBreak(begin + 1) < BreakCost;

        float CostOfBreak(int begin) => CostAfter(text[words[begin - 1].End - 1]);
    }

    private static float CostAfter(char last) => last switch
    {
        '.' or '!' or '?' or ':' or '"' or '”' or '“' => 0,
        ',' or ';' => CommaCost,
        _ => BreakCost,
    };

    private static List<Word> ReadWords(string text, Font font, int start, int end)
    {
        var words = new List<Word>();
        float x = 0;
        float left = 0;
        for (int i = start; i < end; i++)
        {
            float advance = font.Advances.GetValueOrDefault(TextLine.Shown(text[i], font));
            if (text[i] == ' ' && i > start)
            {
                words.Add(new Word(start, i, left, x));
                (start, left) = (i + 1, x + advance);
            }

            x += advance;
        }

        words.Add(new Word(start, end, left, x));
        return words;
    }

    /// <summary>A word with its position when the whole text is on one line.</summary>
    private readonly record struct Word(int Start, int End, float Left, float Right);
}
