using System.Numerics;

namespace Gildbrook.Engine.Drawing;

/// <summary>A component that cuts off what its object and all below show outside a rectangle.</summary>
public interface IClipsBelow
{
    /// <summary>Left, bottom, right, top in virtual units.</summary>
    Vector4 ClipOnScreen(View view);
}
