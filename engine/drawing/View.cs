using System.Numerics;

namespace Gildbrook.Engine.Drawing;

/// <summary>The part of the world that fills the virtual screen.</summary>
public readonly record struct View(Vector2 Centre, float HalfHeight)
{
    /// <summary>
    /// A view in which one world unit is one virtual pixel. The world's origin is the lower left corner of the screen.
    /// </summary>
    public static View Pixels => new(new Vector2(Screen.Width, Screen.Height) / 2, Screen.Height / 2f);

    /// <summary>
    /// Width of the visible area divided by its height. Where it differs from the screen's, the view is squeezed or
    /// stretched.
    /// </summary>
    public float Aspect { get; init; } = (float)Screen.Width / Screen.Height;

    /// <summary>Pixels per world unit, horizontally and vertically.</summary>
    public Vector2 Scale => new Vector2(Screen.Width / Aspect, Screen.Height) / (2 * HalfHeight);

    public Matrix3x2 ToScreen =>
        Matrix3x2.CreateTranslation(-Centre)
        * Matrix3x2.CreateScale(Scale)
        * Matrix3x2.CreateTranslation(Screen.Width / 2f, Screen.Height / 2f);

    public Vector2 WorldToScreen(Vector2 world) => ((world - Centre) * Scale) + (new Vector2(Screen.Width, Screen.Height) / 2);

    public Vector2 ScreenToWorld(Vector2 place) => ((place - (new Vector2(Screen.Width, Screen.Height) / 2)) / Scale) + Centre;
}
