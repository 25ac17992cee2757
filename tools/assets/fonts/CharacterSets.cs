namespace Gildbrook.Tools.Assets.Fonts;

/// <summary>The characters allowed in the game's texts and in players' names.</summary>
public static class CharacterSets
{
    private const string Signs = "–—―‘’‚“”„†‡•…‰′″‹›⁄€₤₫™−≈≠≤≥";

    /// <summary>Characters for the largest text sizes.</summary>
    public static string Basic { get; } = Range(' ', '~');

    /// <summary>Latin letters with all European accents, digits, punctuation and currency signs.</summary>
    public static string All { get; } = Basic + Range('\u00A0', '\u017F').Replace("\u00AD", "") + "ȘșȚțẞẀẁẂẃẄẅỲỳ" + Signs;

    /// <summary>Throws for a text with characters that the game would show as question marks.</summary>
    public static void Check(string text, string file)
    {
        string missing = string.Concat(text.Where(static character => !char.IsControl(character) && !All.Contains(character)).Distinct());
        if (missing.Length > 0)
            throw new InvalidDataException($"{file} contains characters that the fonts lack: \"{missing}\".");
    }

    private static string Range(char first, char last) =>
        string.Create(last - first + 1, first, static (span, start) =>
        {
            for (int i = 0; i < span.Length; i++)
                span[i] = (char)(start + i);
        });
}
