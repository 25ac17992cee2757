namespace Gildbrook.Tools.Assets.Fonts;

/// <summary>What the game's texts and players' names can contain.</summary>
public static class CharacterSets
{
    private const string Signs = "–—―‘’‚“”„†‡•…‰′″‹›⁄€₤₫™−≈≠≤≥";

    /// <summary>For the largest texts.</summary>
    public static string Basic { get; } = Range(' ', '~');

    /// <summary>Latin with all European accents, digits, punctuation, currencies.</summary>
    public static string All { get; } = Basic + Range('\u00A0', '\u017F').Replace("\u00AD", "") + "ȘșȚțẞẀẁẂẃẄẅỲỳ" + Signs;

    /// <summary>Refuses a text that would show question marks in the game.</summary>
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
