using Gildbrook.Engine.Drawing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Gildbrook.Desktop.Drawing;

/// <summary>A frame that is kept, so that only its changed areas have to be painted again.</summary>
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
        Pixels = new RenderTarget2D(
            device,
            width,
            height,
            false,
            SurfaceFormat.Color,
            DepthFormat.None,
            0,
            RenderTargetUsage.PreserveContents);
    }

    public RenderTarget2D Pixels { get; }

    /// <summary>The quads that the frame shows.</summary>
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

    /// <summary>Paints the areas changed by the last update.</summary>
    /// <param name="ground">The background below the quads. Black when null.</param>
    /// <param name="quads">The quads that the background doesn't contain.</param>
    public void Paint(KeptPicture? ground, ReadOnlySpan<Quad> quads)
    {
        if (_areas.Rectangles.IsEmpty)
            return;

        _device.SetRenderTarget(Pixels);
        _sprites.Begin(
            SpriteSortMode.Deferred,
            BlendState.Opaque,
            SamplerState.PointClamp,
            DepthStencilState.None,
            RasterizerState.CullNone);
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
