using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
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
    private RenderTarget2D? _picture;
    private RenderTarget2D? _backdrop;
    private RenderTarget2D? _bent;
    private Quad[] _last = [];
    private int _lastCount;
    private int _backdropCount;
    private int _stillCount;
    private int _stillFor;

    /// <summary>The finished picture.</summary>
    public RenderTarget2D? Picture { get; private set; }

    /// <summary>False when something has not been read yet: draw again soon.</summary>
    public bool Draw(DrawList list, int width, int height, bool waits)
    {
        FitTargets(width, height);
        ReadOnlySpan<Quad> quads = list.Quads;
        painter.Prepare(quads);
        int same = CountSame(quads);
        if (same < _backdropCount)
            _backdropCount = 0;
        bool isComplete = GrowBackdrop(quads, same, waits);
        device.SetRenderTarget(_picture);
        if (_backdropCount > 0)
            Copy(_backdrop!, new Rectangle(0, 0, width, height));
        else
            device.Clear(Color.Black);
        isComplete &= painter.Draw(quads[_backdropCount..], width, height, waits);
        Picture = _picture;
        if (list.Warp.IsSeen)
            Picture = Bend(list.Warp);
        device.SetRenderTarget(null);
        Remember(quads);
        return isComplete;
    }

    public void Present(Rectangle area)
    {
        device.Clear(Color.Black);
        Copy(Picture!, area);
    }

    public void Dispose()
    {
        _sprites.Dispose();
        _picture?.Dispose();
        _backdrop?.Dispose();
        _bent?.Dispose();
        _warp.Dispose();
    }

    private RenderTarget2D Bend(ScreenWarp warp)
    {
        _bent ??= MakeTarget(_picture!.Width, _picture.Height);
        device.SetRenderTarget(_bent);
        _warp.Draw(_picture!, warp);
        return _bent;
    }

    private void Copy(Texture2D texture, Rectangle area)
    {
        _sprites.Begin(SpriteSortMode.Deferred, BlendState.Opaque, SamplerState.PointClamp, DepthStencilState.None, RasterizerState.CullNone);
        _sprites.Draw(texture, area, Color.White);
        _sprites.End();
    }

    private bool GrowBackdrop(ReadOnlySpan<Quad> quads, int same, bool waits)
    {
        if (same < _stillCount || _stillFor == 0)
            (_stillCount, _stillFor) = (same, 0);
        _stillFor++;
        if (_stillFor < StillPictures)
            return true;

        int count = Math.Min(_stillCount, quads.Length);
        _stillFor = 0;
        if (count <= _backdropCount || AreaOf(quads[..count]) < SmallestBackdrop)
            return true;

        device.SetRenderTarget(_backdrop);
        device.Clear(Color.Black);
        bool isComplete = painter.Draw(quads[..count], _backdrop!.Width, _backdrop.Height, waits);
        _backdropCount = isComplete ? count : 0;
        return isComplete;
    }

    /// <summary>In areas of the whole screen.</summary>
    private static float AreaOf(ReadOnlySpan<Quad> quads)
    {
        float area = 0;
        foreach (ref readonly Quad quad in quads)
            area += Math.Abs(quad.Place.GetDeterminant());
        return area / (Screen.Width * Screen.Height);
    }

    private int CountSame(ReadOnlySpan<Quad> quads)
    {
        int shared = Math.Min(quads.Length, _lastCount);
        int size = Unsafe.SizeOf<Quad>();
        ReadOnlySpan<byte> now = MemoryMarshal.AsBytes(quads[..shared]);
        ReadOnlySpan<byte> before = MemoryMarshal.AsBytes(_last.AsSpan(0, shared));
        return now.CommonPrefixLength(before) / size;
    }

    private void Remember(ReadOnlySpan<Quad> quads)
    {
        if (_last.Length < quads.Length)
            _last = new Quad[Math.Max(quads.Length, _last.Length * 2)];
        quads.CopyTo(_last);
        _lastCount = quads.Length;
    }

    private void FitTargets(int width, int height)
    {
        if (_picture is not null && _picture.Width == width && _picture.Height == height)
            return;

        _picture?.Dispose();
        _backdrop?.Dispose();
        _bent?.Dispose();
        _bent = null;
        _picture = MakeTarget(width, height);
        _backdrop = MakeTarget(width, height);
        (_backdropCount, _lastCount, _stillFor) = (0, 0, 0);
    }

    private RenderTarget2D MakeTarget(int width, int height) =>
        new(device, width, height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
}
