using System.Numerics;

namespace Gildbrook.Engine.Drawing;

/// <summary>A component that clips its object and all descendants to a rectangle.</summary>
public interface IClipsBelow
{
    /// <summary>Returns the visible area: left, bottom, right, top in virtual units.</summary>
    /// <param name="share">How far the frame is between the last two ticks. 1 is the present place, which counts for the pointer.</param>
    Vector4 ClipOnScreen(View view, float share);
}
