using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Gildbrook.Desktop.Drawing;

/// <summary>
/// Fills the margins of a window with other proportions than the game: the frame continues there, mirrored, blurred and
/// darkened.
/// </summary>
public sealed class WindowMargins(GraphicsDevice device) : IDisposable
{
    private const int Width = 320;
    private const int Height = 180;
    private static readonly Color _dim = new(0.5f, 0.5f, 0.5f);

    private readonly SpriteBatch _sprites = new(device);

    /// <summary>Copies of decreasing size. Drawing down to the smallest one and up again blurs the frame.</summary>
    private readonly RenderTarget2D[] _copies =
    [
        .. Enumerable.Range(0, 5).Select(halvings => new RenderTarget2D(device, Width >> halvings, Height >> halvings)),
    ];

    /// <summary>Call it before anything is drawn into the window.</summary>
    /// <param name="fade">Drawn above the frame.</param>
    public void Prepare(Texture2D picture, SceneFade fade)
    {
        Copy(picture, _copies[0]);
        fade.Draw(_copies[0].Bounds);
        for (int i = 1; i < _copies.Length; i++)
            Copy(_copies[i - 1], _copies[i]);
        for (int i = _copies.Length - 1; i > 0; i--)
            Copy(_copies[i], _copies[i - 1]);
        device.SetRenderTarget(null);
    }

    /// <param name="picture">Area of the frame in the window.</param>
    public void Draw(Rectangle picture, Rectangle window)
    {
        int right = window.Width - picture.Right;
        int below = window.Height - picture.Bottom;
        int columns = (int)MathF.Ceiling(right * Width / (float)picture.Width);
        int rows = (int)MathF.Ceiling(below * Height / (float)picture.Height);
        Begin();
        Draw(
            new Rectangle(0, picture.Top, picture.Left, picture.Height),
            new Rectangle(0, 0, columns, Height),
            SpriteEffects.FlipHorizontally);
        Draw(
            new Rectangle(picture.Right, picture.Top, right, picture.Height),
            new Rectangle(Width - columns, 0, columns, Height),
            SpriteEffects.FlipHorizontally);
        Draw(new Rectangle(picture.Left, 0, picture.Width, picture.Top), new Rectangle(0, 0, Width, rows), SpriteEffects.FlipVertically);
        Draw(
            new Rectangle(picture.Left, picture.Bottom, picture.Width, below),
            new Rectangle(0, Height - rows, Width, rows),
            SpriteEffects.FlipVertically);
        _sprites.End();
    }

    public void Dispose()
    {
        _sprites.Dispose();
        foreach (RenderTarget2D copy in _copies)
            copy.Dispose();
    }

    private void Copy(Texture2D from, RenderTarget2D to)
    {
        device.SetRenderTarget(to);
        Begin();
        _sprites.Draw(from, to.Bounds, Color.White);
        _sprites.End();
    }

    private void Draw(Rectangle margin, Rectangle source, SpriteEffects mirror)
    {
        if (margin is { Width: > 0, Height: > 0 })
            _sprites.Draw(_copies[0], margin, source, _dim, 0, Vector2.Zero, mirror, 0);
    }

    private void Begin() =>
        _sprites.Begin(
            SpriteSortMode.Deferred,
            BlendState.Opaque,
            SamplerState.LinearClamp,
            DepthStencilState.None,
            RasterizerState.CullNone);
}
