using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Fonts;

namespace Gildbrook.Engine.Tests.Fonts;

public sealed class FontTests
{
    /// <summary>Glyphs of another size look blurred. The large sheet has only the letter A.</summary>
    [Theory]
    [InlineData('A', 12, 20)]
    [InlineData('A', 20, 20)]
    [InlineData('A', 21, 60)]
    [InlineData('A', 90, 60)]
    [InlineData('é', 50, 20)]
    [InlineData('?', 50, null)]
    public void Letters_come_from_the_sheet_that_suits_their_size(char letter, float size, int? expected)
    {
        var font = new Font
        {
            CapHeight = 0.7f,
            Advances = new Dictionary<char, float>(),
            Sheets = [MakeSheet(20, "Aé"), MakeSheet(60, "A")],
        };

        font.TryFind(letter, size, out FontSheet? sheet, out _);
        Assert.Equal(expected, sheet?.Size);
    }

    private static FontSheet MakeSheet(float size, string letters) =>
        new(size, new Picture(1, "", new Vector2(100)), letters.ToDictionary(static letter => letter, static _ => default(GlyphMasks)));
}
