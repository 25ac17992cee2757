using SkiaSharp;

namespace Gildbrook.Tools.Assets.Pictures;

/// <summary>The pixels of one picture without its clear surroundings, premultiplied. Sizes in pixels, the canvas in units.</summary>
internal sealed record Raster(SKRect Canvas, int Left, int Top, int Width, int Height, int FullWidth, int FullHeight, byte[] Pixels);
