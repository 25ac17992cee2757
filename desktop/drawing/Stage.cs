using Gildbrook.Engine.Drawing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Gildbrook.Desktop.Drawing;

/// <summary>
/// The picture of the game at the window's own resolution. What stands still behind the first thing that moves is
/// kept as one picture and not drawn again.
/// </summary>
public sealed class Stage(GraphicsDevice device, QuadPainter painter) : IDisposable
{
    /// <summary>Parts of the screen's area, drawn one over another, from which on a copy is faster.</summary>
    private const float SmallestBackdrop = 0.7f;

    /// <summary>Pictures that a beginning must have stood still for.</summary>
    private const int StillPictures = 3;

    private readonly SpriteBatch _sprites = new(device);
    private readonly WarpPainter _warp = new(device);
    private readonly Texture2D _black = MakeBlack(device);
    private RenderTarget2D? _picture;
    private RenderTarget2D? _backdrop;
    private RenderTarget2D? _bent;
    private readonly ShownQuads _shown = new(painter);
    private readonly PaintAreas _areas = new();
    private int _backdropCount;
    private int _stillCount;
    private int _stillFor;

    /// <summary>The finished picture.</summary>
    public RenderTarget2D? Picture { get; private set; }

    /// <summary>False when something has not been read yet: draw again soon.</summary>
    public bool Draw(DrawList list, int width, int height, bool waits)
    {
        ReadOnlySpan<Quad> quads = list.Quads;
        _areas.Clear(width, height);
        if (FitTargets(width, height))
            _areas.MarkAll();
        bool isComplete = painter.Load(quads, waits);
        _shown.MarkChanges(quads, _areas);
        _areas.Join();
        GrowBackdrop(quads, _shown.CountSame(quads), isComplete);
        device.SetRenderTarget(_picture);
        foreach (Rectangle area in _areas.Rectangles)
        {
            if (_backdropCount > 0)
                Copy(_backdrop!, area, area);
            else
                Copy(_black, _black.Bounds, area);
            painter.Draw(quads[_backdropCount..], area);
        }

        _shown.Remember(quads);
        Picture = _picture;
        if (list.Warp.IsSeen)
            Picture = Bend(list.Warp);
        device.SetRenderTarget(null);
        return isComplete;
    }

    public void Present(Rectangle area)
    {
        device.Clear(Color.Black);
        Copy(Picture!, Picture!.Bounds, area);
    }

    public void Dispose()
    {
        _sprites.Dispose();
        _picture?.Dispose();
        _backdrop?.Dispose();
        _bent?.Dispose();
        _black.Dispose();
        _warp.Dispose();
    }

    private static Texture2D MakeBlack(GraphicsDevice device)
    {
        var black = new Texture2D(device, 1, 1);
        black.SetData([Color.Black]);
        return black;
    }

    private RenderTarget2D Bend(ScreenWarp warp)
    {
        _bent ??= MakeTarget(_picture!.Width, _picture.Height);
        device.SetRenderTarget(_bent);
        _warp.Draw(_picture!, warp);
        return _bent;
    }

    private void Copy(Texture2D texture, Rectangle source, Rectangle area)
    {
        _sprites.Begin(SpriteSortMode.Deferred, BlendState.Opaque, SamplerState.PointClamp, DepthStencilState.None, RasterizerState.CullNone);
        _sprites.Draw(texture, area, source, Color.White);
        _sprites.End();
    }

    private void GrowBackdrop(ReadOnlySpan<Quad> quads, int same, bool isComplete)
    {
        if (same < _backdropCount)
            _backdropCount = 0;
        if (same < _stillCount || _stillFor == 0)
            (_stillCount, _stillFor) = (same, 0);
        _stillFor++;
        if (_stillFor < StillPictures)
            return;

        int count = Math.Min(_stillCount, quads.Length);
        _stillFor = 0;
        if (!isComplete || count <= _backdropCount || AreaOf(quads[..count]) < SmallestBackdrop)
            return;

        device.SetRenderTarget(_backdrop);
        device.Clear(Color.Black);
        painter.Draw(quads[..count], _backdrop!.Bounds);
        _backdropCount = count;
    }

    /// <summary>In areas of the whole screen.</summary>
    private static float AreaOf(ReadOnlySpan<Quad> quads)
    {
        float area = 0;
        foreach (ref readonly Quad quad in quads)
            area += Math.Abs(quad.Place.GetDeterminant());
        return area / (Screen.Width * Screen.Height);
    }

    /// <summary>True when they are new and empty.</summary>
    private bool FitTargets(int width, int height)
    {
        if (_picture is not null && _picture.Width == width && _picture.Height == height)
            return false;

        _picture?.Dispose();
        _backdrop?.Dispose();
        _bent?.Dispose();
        _bent = null;
        _picture = MakeTarget(width, height);
        _backdrop = MakeTarget(width, height);
        painter.Fit(width, height);
        _shown.Forget();
        (_backdropCount, _stillFor) = (0, 0);
        return true;
    }

    private RenderTarget2D MakeTarget(int width, int height) =>
        new(device, width, height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
}
