using System.Numerics;
using Gildbrook.Contract.Assets;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Fonts;
using Gildbrook.Game.Framework.Assets;

namespace Gildbrook.Game.Tests.Framework.Assets;

public sealed class ShippedFontsTests
{
    [Fact]
    public void Masks_keep_their_place_about_the_pen()
    {
        var sheet = new FontSheetRecord
        {
            Picture = "font",
            Width = 200,
            Height = 100,
            Size = 50,
            Characters = "g",
            // The glyph is 20 wide and 40 high. Its top is 25 above the base line, so 15 are below.
            Masks = [10, 20, 20, 40, 2, -25, 100, 50, 30, 50, -3, -30],
        };
        var record = new FontRecord { Weight = "Bold", Characters = "g", Advances = [0.5f], Sheets = [sheet] };

        Font font = new ShippedFonts([record], new AnyPicture()).Get(FontWeight.Bold);

        Assert.True(font.TryFind('g', 34, out FontSheet? found, out GlyphMasks masks));
        Assert.Equal("font", found.Picture.Name);
        Assert.Equal(new GlyphMask(new Vector4(0.05f, 0.2f, 0.1f, 0.4f), new Vector4(0.04f, -0.3f, 0.44f, 0.5f)), masks.Fill);
        Assert.Equal(new Vector4(-0.06f, -0.4f, 0.54f, 0.6f), masks.Outline.Area);
    }
}
