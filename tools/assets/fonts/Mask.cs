using SkiaSharp;

namespace Gildbrook.Tools.Assets.Fonts;

/// <summary>One shape to be drawn on a sheet; the area is relative to the pen, y down.</summary>
internal sealed class Mask(SKPath path, SKPaint paint, SKRectI area)
{
    public SKPath Path { get; } = path;

    public SKPaint Paint { get; } = paint;

    public SKRectI Area { get; } = area;

    public int Left { get; set; }

    public int Top { get; set; }

    public IEnumerable<int> Numbers => [Left, Top, Area.Width, Area.Height, Area.Left, Area.Top];
}
