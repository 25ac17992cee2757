using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>Clips its object and all descendants to the box. Works only for boxes that aren't rotated.</summary>
public sealed class Mask : Component, IClipsBelow
{
    public Vector4 ClipOnScreen(View view)
    {
        var box = (Box)Object;
        Rect rect = box.Rect;
        Vector2 a = view.WorldToScreen(box.ToWorld(rect.Min));
        Vector2 b = view.WorldToScreen(box.ToWorld(rect.Max));
        return new Vector4(Vector2.Min(a, b), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));
    }
}
