using Gildbrook.Engine.Drawing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Gildbrook.Desktop.Drawing;

/// <summary>
/// Draws the game at the window's own resolution. Only changed areas are painted. Quads that don't move are drawn into
/// a separate picture, the ground, and copied from there.
/// </summary>
public sealed class Stage(GraphicsDevice device, QuadPainter painter) : IDisposable
{
    /// <summary>Number of frames without change after which a quad becomes part of the ground.</summary>
    private const int StillPictures = 12;

    private readonly SpriteBatch _sprites = new(device);
    private readonly WarpPainter _warp = new(device);
    private readonly PaintAreas _nearMoving = new();
    private readonly List<Rectangle> _movingBounds = [];
    private KeptPicture? _picture;
    private KeptPicture? _ground;
    private RenderTarget2D? _bent;
    private Quad[] _still = [];
    private Quad[] _moving = [];
    private int _stillCount;
    private int _movingCount;

    /// <summary>The finished frame.</summary>
    public RenderTarget2D? Picture { get; private set; }

    /// <summary>Returns false when some pictures are not loaded yet, so that the frame must be drawn again soon.</summary>
    public bool Draw(DrawList list, int width, int height, bool waits)
    {
        if (_picture is null || _picture.Pixels.Width != width || _picture.Pixels.Height != height)
            MakePictures(width, height);
        bool isComplete = painter.Load(list.Quads, waits);
        _picture!.Update(list.Quads);
        Divide(list.Quads);
        _ground!.Update(_still.AsSpan(0, _stillCount));
        _ground.Paint(null, _still.AsSpan(0, _stillCount));
        _picture.Paint(_ground, _moving.AsSpan(0, _movingCount));
        Picture = list.Warp.IsSeen ? Bend(list.Warp) : _picture.Pixels;
        device.SetRenderTarget(null);
        return isComplete;
    }

    public void Present(Rectangle area)
    {
        device.Clear(Color.Black);
        _sprites.Begin(
            SpriteSortMode.Deferred,
            BlendState.Opaque,
            SamplerState.PointClamp,
            DepthStencilState.None,
            RasterizerState.CullNone);
        _sprites.Draw(Picture, area, Color.White);
        _sprites.End();
    }

    public void Dispose()
    {
        _sprites.Dispose();
        _warp.Dispose();
        DisposePictures();
    }

    /// <summary>Moves quads that stand still to the ground, except where they lie above moving ones.</summary>
    private void Divide(ReadOnlySpan<Quad> quads)
    {
        if (_still.Length < quads.Length)
        {
            _still = new Quad[quads.Length * 2];
            _moving = new Quad[quads.Length * 2];
        }

        (_stillCount, _movingCount) = (0, 0);
        _movingBounds.Clear();
        _nearMoving.Clear(_picture!.Pixels.Width, _picture.Pixels.Height);
        for (int i = 0; i < quads.Length; i++)
        {
            Rectangle bounds = painter.BoundsOf(quads[i]);
            if (_picture.Quads.StillFor(i) >= StillPictures && !IsAboveMoving(bounds))
            {
                _still[_stillCount++] = quads[i];
                continue;
            }

            _moving[_movingCount++] = quads[i];
            _movingBounds.Add(bounds);
            _nearMoving.Mark(bounds);
        }
    }

    private bool IsAboveMoving(Rectangle bounds)
    {
        if (!_nearMoving.MayTouch(bounds))
            return false;

        foreach (Rectangle moving in _movingBounds)
        {
            if (moving.Intersects(bounds))
                return true;
        }

        return false;
    }

    private RenderTarget2D Bend(ScreenWarp warp)
    {
        _bent ??= new RenderTarget2D(device, _picture!.Pixels.Width, _picture.Pixels.Height);
        device.SetRenderTarget(_bent);
        _warp.Draw(_picture!.Pixels, warp);
        return _bent;
    }

    private void MakePictures(int width, int height)
    {
        DisposePictures();
        painter.Fit(width, height);
        _picture = new KeptPicture(device, painter, width, height);
        _ground = new KeptPicture(device, painter, width, height);
    }

    private void DisposePictures()
    {
        _picture?.Dispose();
        _ground?.Dispose();
        _bent?.Dispose();
        _bent = null;
    }
}
