using System.Numerics;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Drawing;

/// <summary>A component that can be seen while it runs.</summary>
public abstract class Drawable : Component
{
    /// <summary>A way longer than this within one tick is a jump and not blended, in world units.</summary>
    private const float JumpDistance = 200;

    private Matrix3x2 _lastPlace;
    private bool _hasLastPlace;

    public Color Tint { get; set; } = Color.White;

    /// <summary>Unlike <see cref="Component.Enabled"/> this changes nothing but the picture.</summary>
    public bool IsVisible { get; set; } = true;

    /// <summary>Adds what is to be seen; the matrix leads from the object's own space to the screen.</summary>
    protected internal abstract void Draw(DrawList list, in Matrix3x2 toScreen);

    internal void RememberPlace()
    {
        _lastPlace = Object.WorldMatrix;
        _hasLastPlace = true;
    }

    internal void ForgetPlace() => _hasLastPlace = false;

    /// <summary>The place between the last two ticks.</summary>
    internal Matrix3x2 BlendedPlace(float share)
    {
        ref readonly Matrix3x2 place = ref Object.WorldMatrix;
        if (!_hasLastPlace || share >= 1 || _lastPlace == place)
            return place;

        bool hasJumped = Math.Abs(place.M31 - _lastPlace.M31) + Math.Abs(place.M32 - _lastPlace.M32) > JumpDistance;
        return hasJumped ? place : Matrix3x2.Lerp(_lastPlace, place, share);
    }
}
