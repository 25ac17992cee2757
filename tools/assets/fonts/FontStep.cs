namespace Gildbrook.Tools.Assets.Fonts;

/// <summary>The game's fonts and the sizes that keep its texts crisp from 1280 × 720 pixels on.</summary>
public static class FontStep
{
    private const float Sentences = 34;
    private const float Titles = 56;
    private const float Largest = 118;

    /// <summary>Takes the folder with the font files of Open Sans.</summary>
    public static IEnumerable<DrawnFont> Draw(string folder)
    {
        yield return FontDrawer.Draw(
            Path.Combine(folder, "OpenSans-Bold.ttf"), "Bold", [(Sentences, CharacterSets.All), (Titles, CharacterSets.All)]);
        yield return FontDrawer.Draw(
            Path.Combine(folder, "OpenSans-ExtraBold.ttf"),
            "ExtraBold",
            [(Sentences, CharacterSets.All), (Titles, CharacterSets.All), (Largest, CharacterSets.Basic)]);
    }
}
