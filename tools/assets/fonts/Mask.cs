using Gildbrook.Tools.Assets.Packing;
using SkiaSharp;

namespace Gildbrook.Tools.Assets.Fonts;

/// <summary>A shape to be drawn on a sheet. The area is relative to the pen, y down.</summary>
internal sealed class Mask(SKPath path, SKPaint paint, SKRectI area) : IPacked
{
    public SKPath Path { get; } = path;

    public SKPaint Paint { get; } = paint;

    public SKRectI Area { get; } = area;

    public int Width => Area.Width;

    public int Height => Area.Height;

    public int Page { get; set; }

    public int Left { get; set; }

    public int Top { get; set; }

    public IEnumerable<int> Numbers => [Left, Top, Area.Width, Area.Height, Area.Left, Area.Top];
}
