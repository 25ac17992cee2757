using System.Numerics;
using Gildbrook.Contract.Assets;
using Gildbrook.Engine.Drawing;
using Gildbrook.Game.Framework.Assets;

namespace Gildbrook.Game.Tests.Framework.Assets;

public sealed class ShippedPicturesTests
{
    [Fact]
    public void Furniture_is_solid_only_where_it_was_drawn()
    {
        uint[] solid = new uint[PictureRecord.SolidCells];
        solid[^1] = 1;
        var pictures = new ShippedPictures(new AssetFolder("", new AssetIndex
        {
            Pictures =
            [
                new PictureRecord { Name = "panel_wood", Width = 260, Height = 264, Borders = [100, 101, 102, 110] },
                new PictureRecord { Name = "sofa", Width = 640, Height = 320, Solid = solid },
            ],
        }));

        Picture plate = pictures.Find("panel_wood")!;
        Picture sofa = pictures.Find("sofa")!;

        Assert.Equal(new Picture(1, "panel_wood", new Vector2(260, 264), new Vector4(100, 101, 102, 110)), plate);
        Assert.Equal(1, pictures.AlphaAt(plate, new Vector2(0.5f, 0.5f)));
        Assert.Equal(1, pictures.AlphaAt(sofa, new Vector2(0, 1)));
        Assert.Equal(0, pictures.AlphaAt(sofa, new Vector2(0, 0)));
        Assert.Equal(0, pictures.AlphaAt(sofa, new Vector2(1, 1)));
        Assert.Null(pictures.Find("unknown"));
    }
}
