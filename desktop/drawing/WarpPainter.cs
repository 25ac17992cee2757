using Gildbrook.Engine.Drawing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Gildbrook.Desktop.Drawing;

/// <summary>Draws a picture on a mesh with moved vertices.</summary>
internal sealed class WarpPainter : IDisposable
{
    private const int Columns = 64;
    private const int Rows = 36;

    private readonly GraphicsDevice _device;
    private readonly BasicEffect _effect;
    private readonly VertexPositionTexture[] _knots = new VertexPositionTexture[(Columns + 1) * (Rows + 1)];
    private readonly short[] _indices = new short[Columns * Rows * 6];

    public WarpPainter(GraphicsDevice device)
    {
        _device = device;
        _effect = new BasicEffect(device)
        {
            TextureEnabled = true,
            Projection = Matrix.CreateOrthographicOffCenter(0, Screen.Width, 0, Screen.Height, 0, 1),
        };
        int count = 0;
        for (int row = 0; row < Rows; row++)
        {
            for (int column = 0; column < Columns; column++)
            {
                int first = (row * (Columns + 1)) + column;
                foreach (int corner in (ReadOnlySpan<int>)[0, 1, Columns + 1, Columns + 1, 1, Columns + 2])
                    _indices[count++] = (short)(first + corner);
            }
        }
    }

    public void Draw(Texture2D picture, ScreenWarp warp)
    {
        for (int i = 0; i < _knots.Length; i++)
        {
            (int row, int column) = Math.DivRem(i, Columns + 1);
            var place = new System.Numerics.Vector2(column * Screen.Width / (float)Columns, row * Screen.Height / (float)Rows);
            System.Numerics.Vector2 source = warp.SourceOf(place);
            _knots[i] = new VertexPositionTexture(
                new Vector3(place.X, place.Y, 0),
                new Vector2(source.X / Screen.Width, 1 - (source.Y / Screen.Height)));
        }

        _device.BlendState = BlendState.Opaque;
        _device.DepthStencilState = DepthStencilState.None;
        _device.RasterizerState = RasterizerState.CullNone;
        _device.SamplerStates[0] = SamplerState.LinearClamp;
        _effect.Texture = picture;
        _effect.CurrentTechnique.Passes[0].Apply();
        _device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, _knots, 0, _knots.Length, _indices, 0, _indices.Length / 3);
    }

    public void Dispose() => _effect.Dispose();
}
