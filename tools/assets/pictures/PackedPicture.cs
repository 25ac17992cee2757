using Gildbrook.Contract.Assets;
using Gildbrook.Tools.Assets.Packing;

namespace Gildbrook.Tools.Assets.Pictures;

internal sealed class PackedPicture(PictureRecord record, Raster raster) : IPacked
{
    public PictureRecord Record { get; } = record;

    public Raster Raster { get; } = raster;

    public int Width => Raster.Width;

    public int Height => Raster.Height;

    public int Page { get; set; }

    public int Left { get; set; }

    public int Top { get; set; }
}
