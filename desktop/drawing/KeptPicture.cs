using Gildbrook.Engine.Drawing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Gildbrook.Desktop.Drawing;

/// <summary>Pixels that stay from one picture to the next, of which only those that change are painted.</summary>
internal sealed class KeptPicture : IDisposable
{
    private readonly GraphicsDevice _device;
    private readonly QuadPainter _painter;
    private readonly SpriteBatch _sprites;
    private readonly Texture2D _black;
    private readonly PaintAreas _areas = new();
    private bool _isNew = true;

    public KeptPicture(GraphicsDevice device, QuadPainter painter, int width, int height)
    {
        _device = device;
        _painter = painter;
        _sprites = new SpriteBatch(device);
        _black = new Texture2D(device, 1, 1);
        _black.SetData([Color.Black]);
        Quads = new ShownQuads(painter);
        Pixels = new RenderTarget2D(device, width, height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
    }

    public RenderTarget2D Pixels { get; }

    /// <summary>All that the picture shows.</summary>
    public ShownQuads Quads { get; }

    public void Update(ReadOnlySpan<Quad> quads)
    {
        _areas.Clear(Pixels.Width, Pixels.Height);
        if (_isNew)
            _areas.MarkAll();
        _isNew = false;
        Quads.Update(quads, _areas);
        _areas.Join();
    }

    /// <summary>Paints the changes of the last update.</summary>
    /// <param name="ground">What lies below the quads; without it all is black.</param>
    /// <param name="quads">All that the ground does not show.</param>
    public void Paint(KeptPicture? ground, ReadOnlySpan<Quad> quads)
    {
        if (_areas.Rectangles.IsEmpty)
            return;

        _device.SetRenderTarget(Pixels);
        _sprites.Begin(SpriteSortMode.Deferred, BlendState.Opaque, SamplerState.PointClamp, DepthStencilState.None, RasterizerState.CullNone);
        foreach (Rectangle area in _areas.Rectangles)
            _sprites.Draw(ground?.Pixels ?? _black, area, ground is null ? _black.Bounds : area, Color.White);
        _sprites.End();
        foreach (Rectangle area in _areas.Rectangles)
            _painter.Draw(quads, area);
    }

    public void Dispose()
    {
        _sprites.Dispose();
        _black.Dispose();
        Pixels.Dispose();
    }
}
