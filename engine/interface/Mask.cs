using System.Numerics;
using Gildbrook.Engine.Drawing;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// Clips its object and all descendants to the box. Works only for boxes that aren't rotated. It draws nothing, but moves as
/// smoothly as the pictures that it clips.
/// </summary>
public sealed class Mask : Drawable, IClipsBelow
{
    public Vector4 ClipOnScreen(View view, float share)
    {
        Rect rect = ((Box)Object).Rect;
        Matrix3x2 place = BlendedPlace(share);
        Vector2 a = view.WorldToScreen(Vector2.Transform(rect.Min, place));
        Vector2 b = view.WorldToScreen(Vector2.Transform(rect.Max, place));
        return new Vector4(Vector2.Min(a, b), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));
    }

    protected internal override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
    }
}
