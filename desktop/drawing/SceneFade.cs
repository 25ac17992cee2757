using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Gildbrook.Desktop.Drawing;

/// <summary>Fades out the last frame of a scene over the next scene.</summary>
public sealed class SceneFade(GraphicsDevice device) : IDisposable
{
    private const double Seconds = 0.25;

    /// <summary>Max time per frame. A new scene needs time to load its pictures, and the fade must not end meanwhile.</summary>
    private const double LongestStep = 1 / 30.0;

    private readonly SpriteBatch _sprites = new(device);
    private RenderTarget2D? _last;
    private double _left;
    private bool _isDrawn;

    /// <summary>
    /// True until a frame without the old scene has been drawn. The window must be drawn until then, even if nothing moves.
    /// </summary>
    public bool IsInWindow => IsRunning || _isDrawn;

    private bool IsRunning => _left > 0;

    /// <param name="picture">The last frame of the old scene. It is copied.</param>
    public void Begin(Texture2D picture)
    {
        if (_last is null || _last.Width != picture.Width || _last.Height != picture.Height)
        {
            _last?.Dispose();
            _last = new RenderTarget2D(device, picture.Width, picture.Height);
        }

        device.SetRenderTarget(_last);
        Draw(picture, picture.Bounds, 1);
        device.SetRenderTarget(null);
        _left = Seconds;
    }

    public void Advance(double seconds) => _left -= Math.Min(seconds, LongestStep);

    public void Draw(Rectangle area)
    {
        _isDrawn = IsRunning;
        if (IsRunning)
            Draw(_last!, area, (float)(_left / Seconds));
    }

    public void Dispose()
    {
        _sprites.Dispose();
        _last?.Dispose();
    }

    private void Draw(Texture2D picture, Rectangle area, float share)
    {
        _sprites.Begin(
            SpriteSortMode.Deferred,
            BlendState.NonPremultiplied,
            SamplerState.PointClamp,
            DepthStencilState.None,
            RasterizerState.CullNone);
        _sprites.Draw(picture, area, new Color(Color.White, share));
        _sprites.End();
    }
}
