namespace Gildbrook.Tools.Assets.Fonts;

/// <summary>Draws the game's fonts in sizes that look sharp from 1280 × 720 pixels on.</summary>
public static class FontStep
{
    private const float Sentences = 34;
    private const float Titles = 56;
    private const float Largest = 118;

    private static string Folder => Path.Combine(AppContext.BaseDirectory, "typefaces");

    public static IEnumerable<DrawnFont> Draw()
    {
        yield return FontDrawer.Draw(
            Path.Combine(Folder, "OpenSans-Bold.ttf"), "Bold", [(Sentences, CharacterSets.All), (Titles, CharacterSets.All)]);
        yield return FontDrawer.Draw(
            Path.Combine(Folder, "OpenSans-ExtraBold.ttf"),
            "ExtraBold",
            [(Sentences, CharacterSets.All), (Titles, CharacterSets.All), (Largest, CharacterSets.Basic)]);
    }
}
