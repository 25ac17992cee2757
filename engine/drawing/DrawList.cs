using System.Numerics;
using System.Runtime.InteropServices;

namespace Gildbrook.Engine.Drawing;

/// <summary>
/// One picture, or a part of it, on the virtual screen. <see cref="Place"/> maps the square from (-0.5, -0.5) to (0.5,
/// 0.5), y up, to virtual units from the lower left corner. <see cref="Source"/> is the visible part of the picture:
/// left, top, width and height from 0 to 1, y down. Plain data, so that two lists can be compared byte by byte.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Quad
{
    public Matrix3x2 Place;
    public Vector4 Source;
    public Color Tint;

    /// <summary>The visible area: left, bottom, right, top in virtual units.</summary>
    public Vector4 Clip;
    public int Picture;

    /// <summary>1 adds the picture's light to the background, 0 covers it.</summary>
    public int IsGlow;
}

/// <summary>Everything that one frame shows, from back to front.</summary>
public sealed class DrawList
{
    /// <summary>The busiest board shows about 1200 quads.</summary>
    private Quad[] _quads = new Quad[2048];

    public static Vector4 WholePicture => new(0, 0, 1, 1);

    public static Vector4 WholeScreen => new(0, 0, Screen.Width, Screen.Height);

    public int Count { get; private set; }

    public ReadOnlySpan<Quad> Quads => _quads.AsSpan(0, Count);

    /// <summary>The alpha of each added quad is multiplied by this.</summary>
    public float Alpha { get; set; } = 1;

    public Vector4 Clip { get; set; } = WholeScreen;

    /// <summary>Distorts the whole frame.</summary>
    public ScreenWarp Warp { get; set; }

    public void Clear()
    {
        Warp = ScreenWarp.None;
        Count = 0;
        Alpha = 1;
        Clip = WholeScreen;
    }

    public void Add(Picture picture, in Matrix3x2 place, Color tint, bool isGlow = false) =>
        Add(picture, place, tint, WholePicture, isGlow);

    public void Add(Picture picture, in Matrix3x2 place, Color tint, Vector4 source, bool isGlow = false)
    {
        if (tint.Alpha * Alpha <= 0)
            return;
        if (Count == _quads.Length)
            Array.Resize(ref _quads, Count * 2);

        _quads[Count++] = new Quad
        {
            Place = place,
            Source = source,
            Tint = tint.Fade(Alpha),
            Clip = Clip,
            Picture = picture.Number,
            IsGlow = isGlow ? 1 : 0,
        };
    }

    /// <summary>Whether both lists draw exactly the same.</summary>
    public bool IsSameAs(DrawList other) =>
        Warp == other.Warp && MemoryMarshal.AsBytes(Quads).SequenceEqual(MemoryMarshal.AsBytes(other.Quads));
}
