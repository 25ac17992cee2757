using System.Numerics;

namespace Gildbrook.Engine.Drawing;

/// <summary>A component that clips its object and all descendants to a rectangle.</summary>
public interface IClipsBelow
{
    /// <summary>The visible area: left, bottom, right, top in virtual units.</summary>
    Vector4 ClipOnScreen(View view);
}
