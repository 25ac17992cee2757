using Gildbrook.Engine.Drawing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;
using Vector2 = System.Numerics.Vector2;
using Vector4 = System.Numerics.Vector4;

namespace Gildbrook.Desktop.Drawing;

/// <summary>Draws quads in their order, with one draw call for consecutive ones on the same page.</summary>
public sealed class QuadPainter : IDisposable
{
    private const int MaxQuads = 4096;

    /// <summary>Pixels of the page per screen pixel above which the half size is used.</summary>
    private const float SmallestShare = 1.75f;

    /// <summary>
    /// Max pixels uploaded per frame while a scene is running. Several whole pages at once would interrupt its
    /// animation.
    /// </summary>
    private const int UploadsPerPicture = 1 << 20;

    private readonly GraphicsDevice _device;
    private readonly PictureAtlas _atlas;
    private readonly BasicEffect _effect;
    private readonly RasterizerState _clipping = new() { CullMode = CullMode.None, ScissorTestEnable = true };
    private readonly VertexPositionColorTexture[] _vertices = new VertexPositionColorTexture[MaxQuads * 4];
    private readonly short[] _indices = MakeIndices();
    private readonly Texture2D _patch;
    private int _count;
    private Texture2D? _texture;
    private Vector4 _clip;
    private Vector2 _scale;
    private int _height;
    private Rectangle _area;

    public QuadPainter(GraphicsDevice device, PictureAtlas atlas)
    {
        _device = device;
        _atlas = atlas;
        _effect = new BasicEffect(device) { TextureEnabled = true, VertexColorEnabled = true };
        _patch = new Texture2D(device, 1, 1);
        _patch.SetData([Color.Magenta]);
    }

    /// <summary>Number of draw calls, for measurements.</summary>
    public int CallCount { get; set; }

    /// <summary>Sets the size in pixels of everything that is drawn next.</summary>
    public void Fit(int width, int height)
    {
        _scale = new Vector2(width, height) / new Vector2(Screen.Width, Screen.Height);
        _height = height;
    }

    /// <summary>
    /// Loads what the quads need, in parallel. Returns false when something is still missing; it is then left out or
    /// drawn coarsely.
    /// </summary>
    public bool Load(ReadOnlySpan<Quad> quads, bool waits)
    {
        foreach (ref readonly Quad quad in quads)
        {
            if (quad.Picture != 0)
                _atlas.PageOf(quad.Picture).Want(SizeOf(quad));
        }

        _atlas.Start();
        bool isComplete = true;
        int pixels = waits ? int.MaxValue : UploadsPerPicture;
        // Loads a coarse version of everything first, since a missing picture is more noticeable than a coarse one.
        foreach (ref readonly Quad quad in quads)
            isComplete &= quad.Picture == 0 || _atlas.PageOf(quad.Picture).Load(AtlasPage.Sizes - 1, waits, ref pixels);
        foreach (ref readonly Quad quad in quads)
            isComplete &= quad.Picture == 0 || _atlas.PageOf(quad.Picture).Load(SizeOf(quad), waits, ref pixels);
        return isComplete;
    }

    /// <summary>Whether everything that the quad needs is loaded.</summary>
    public bool CanDraw(in Quad quad) => quad.Picture == 0 || _atlas.PageOf(quad.Picture).Has(SizeOf(quad));

    /// <summary>Returns the pixels that a quad can change.</summary>
    public Rectangle BoundsOf(in Quad quad)
    {
        (Vector2 first, Vector2 last) = Crop(quad, quad.Picture == 0 ? DrawList.WholePicture : _atlas.Find(quad.Picture).Part);
        if (last.X <= first.X || last.Y <= first.Y)
            return Rectangle.Empty;

        var shown = new Vector2(quad.Source.Z, quad.Source.W);
        Vector2 middle = (((first + last) / 2) - new Vector2(quad.Source.X, quad.Source.Y)) / shown;
        var centre = Vector2.Transform(new Vector2(middle.X - 0.5f, 0.5f - middle.Y), quad.Place);
        Vector2 half = (last - first) / shown / 2;
        var reach = new Vector2(
            (Math.Abs(quad.Place.M11) * half.X) + (Math.Abs(quad.Place.M21) * half.Y),
            (Math.Abs(quad.Place.M12) * half.X) + (Math.Abs(quad.Place.M22) * half.Y));
        Vector2 low = centre - reach;
        Vector2 high = centre + reach;
        return ToPixels(new Vector4(
            Math.Max(low.X, quad.Clip.X), Math.Max(low.Y, quad.Clip.Y), Math.Min(high.X, quad.Clip.Z), Math.Min(high.Y, quad.Clip.W)));
    }

    /// <summary>Draws the visible part of the quads inside an area. A pixel gets the same colour for every area that contains it.</summary>
    public void Draw(ReadOnlySpan<Quad> quads, Rectangle area)
    {
        _area = area;
        _effect.Projection = Matrix.CreateOrthographicOffCenter(0, Screen.Width, 0, Screen.Height, 0, 1);
        _device.BlendState = BlendState.AlphaBlend;
        _device.DepthStencilState = DepthStencilState.None;
        _device.SamplerStates[0] = SamplerState.LinearClamp;
        _device.RasterizerState = _clipping;
        foreach (ref readonly Quad quad in quads)
        {
            if (!BoundsOf(quad).Intersects(area))
                continue;

            if (TextureOf(quad) is not { } texture)
                continue;

            if (texture != _texture || quad.Clip != _clip || _count == MaxQuads)
            {
                Flush();
                _texture = texture;
                _clip = quad.Clip;
            }

            Add(quad);
        }

        Flush();
    }

    public void Dispose()
    {
        _effect.Dispose();
        _patch.Dispose();
        _clipping.Dispose();
    }

    /// <summary>
    /// Returns the corners of the area that a quad shows and that has pixels, as fractions of the whole picture. Where they
    /// are in the wrong order, nothing is visible.
    /// </summary>
    /// <param name="part">The part of the picture that has pixels.</param>
    private static (Vector2 First, Vector2 Last) Crop(in Quad quad, Vector4 part) => (
        new Vector2(Math.Max(quad.Source.X, part.X), Math.Max(quad.Source.Y, part.Y)),
        new Vector2(
            Math.Min(quad.Source.X + quad.Source.Z, part.X + part.Z), Math.Min(quad.Source.Y + quad.Source.W, part.Y + part.W)));

    private static short[] MakeIndices()
    {
        short[] indices = new short[MaxQuads * 6];
        for (int quad = 0; quad < MaxQuads; quad++)
        {
            int first = quad * 4;
            ReadOnlySpan<int> corners = [0, 1, 2, 2, 1, 3];
            for (int i = 0; i < 6; i++)
                indices[(quad * 6) + i] = (short)(first + corners[i]);
        }

        return indices;
    }

    /// <summary>
    /// Returns the number of halvings of the page that suits a quad. Slightly above half the size, the full page is
    /// still used, since it is sharper and smooth enough. The less reduced direction decides. The sides of a plate are
    /// stretched or shortened along its edges, so only their thickness counts. They then match the corners.
    /// </summary>
    private int SizeOf(in Quad quad)
    {
        Vector2 pixels = _atlas.Find(quad.Picture).Size * new Vector2(quad.Source.Z, quad.Source.W);
        float across = pixels.X / (_scale.X * new Vector2(quad.Place.M11, quad.Place.M12).Length());
        float down = pixels.Y / (_scale.Y * new Vector2(quad.Place.M21, quad.Place.M22).Length());
        float share = (IsInside(quad.Source.X, quad.Source.Z), IsInside(quad.Source.Y, quad.Source.W)) switch
        {
            (true, false) => down,
            (false, true) => across,
            _ => Math.Min(across, down),
        };
        share /= SmallestShare;
        int size = 0;
        for (; share >= 1 && size < AtlasPage.Sizes - 1; size++)
            share /= 2;
        return size;
    }

    /// <summary>Whether a part of a picture touches neither end of it.</summary>
    private static bool IsInside(float start, float length) => start > 0 && start + length < 0.9999f;

    private Texture2D? TextureOf(in Quad quad) => quad.Picture == 0 ? _patch : _atlas.PageOf(quad.Picture).TextureOf(SizeOf(quad));

    /// <summary>Draws only the part of the picture that has pixels.</summary>
    private void Add(in Quad quad)
    {
        AtlasPlace place = quad.Picture == 0
            ? new AtlasPlace(-1, DrawList.WholePicture, DrawList.WholePicture, default)
            : _atlas.Find(quad.Picture);
        (Vector2 first, Vector2 last) = Crop(quad, place.Part);
        float alpha = quad.Tint.Alpha;
        // Colours are premultiplied: with an alpha of 0, a colour only adds its light.
        var color = new Color(quad.Tint.Red * alpha, quad.Tint.Green * alpha, quad.Tint.Blue * alpha, quad.IsGlow != 0 ? 0 : alpha);
        for (int corner = 0; corner < 4; corner++)
        {
            float u = corner % 2 == 0 ? first.X : last.X;
            float v = corner < 2 ? first.Y : last.Y;
            var local = new Vector2(((u - quad.Source.X) / quad.Source.Z) - 0.5f, 0.5f - ((v - quad.Source.Y) / quad.Source.W));
            var onScreen = Vector2.Transform(local, quad.Place);
            var onPage = new Vector2(
                place.Source.X + ((u - place.Part.X) / place.Part.Z * place.Source.Z),
                place.Source.Y + ((v - place.Part.Y) / place.Part.W * place.Source.W));
            _vertices[(_count * 4) + corner] = new VertexPositionColorTexture(new Vector3(onScreen.X, onScreen.Y, 0), color, onPage);
        }

        _count++;
    }

    private void Flush()
    {
        int count = _count;
        _count = 0;
        if (count == 0)
            return;

        _device.ScissorRectangle = Rectangle.Intersect(ToPixels(_clip), _area);
        _effect.Texture = _texture;
        _effect.CurrentTechnique.Passes[0].Apply();
        // PERF: a vertex buffer would be created for each call, which costs more than painting a small picture.
        _device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, _vertices, 0, count * 4, _indices, 0, count * 2);
        CallCount++;
    }

    /// <summary>Returns all pixels touched by a rectangle in virtual units: left, bottom, right, top.</summary>
    private Rectangle ToPixels(Vector4 units)
    {
        int left = (int)MathF.Floor(units.X * _scale.X);
        int top = (int)MathF.Floor(_height - (units.W * _scale.Y));
        int right = (int)MathF.Ceiling(units.Z * _scale.X);
        int bottom = (int)MathF.Ceiling(_height - (units.Y * _scale.Y));
        return new Rectangle(left, top, Math.Max(right - left, 0), Math.Max(bottom - top, 0));
    }
}
