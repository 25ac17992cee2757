using System.Numerics;
using Gildbrook.Engine.Drawing;

namespace Gildbrook.Engine.Interface;

/// <summary>A drawable that fills the rectangle of its box.</summary>
public abstract class BoxDrawable : Drawable
{
    protected Box Box => (Box)Object;

    /// <summary>Returns the matrix that maps the unit square of a quad to a rectangle in the object's own space.</summary>
    private protected static Matrix3x2 Cover(Rect rect)
    {
        Vector2 size = rect.Size;
        Vector2 centre = rect.Centre;
        return new Matrix3x2(size.X, 0, 0, size.Y, centre.X, centre.Y);
    }
}
