using System.Numerics;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Drawing;

/// <summary>A component that can be seen while it runs.</summary>
public abstract class Drawable : Component
{
    /// <summary>
    /// Max distance per tick, in world units, that is drawn as a smooth movement. An object that moves farther jumps.
    /// </summary>
    private const float JumpDistance = 200;

    private Matrix3x2 _lastPlace;

    /// <summary>The tick that began at <see cref="_lastPlace"/>.</summary>
    private long _lastPlaceTick;

    public Color Tint { get; set; } = Color.White;

    /// <summary>Hides the drawing alone. The component still runs, unlike with <see cref="Component.Enabled"/>.</summary>
    public bool IsVisible { get; set; } = true;

    /// <summary>
    /// Adds the component's pictures to the list. <paramref name="toScreen"/> maps the object's local space to the
    /// screen.
    /// </summary>
    protected internal abstract void Draw(DrawList list, in Matrix3x2 toScreen);

    internal void RememberPlace()
    {
        _lastPlace = Object.WorldMatrix;
        _lastPlaceTick = App.Clock.TickNumber;
    }

    /// <summary>
    /// Returns the object's matrix between the last two ticks, for smooth movement at any frame rate. An object that was
    /// hidden before has no last place to come from.
    /// </summary>
    internal Matrix3x2 BlendedPlace(float share)
    {
        ref readonly Matrix3x2 place = ref Object.WorldMatrix;
        if (_lastPlaceTick != App.Clock.TickNumber || share >= 1 || _lastPlace == place)
            return place;

        bool hasJumped = Math.Abs(place.M31 - _lastPlace.M31) + Math.Abs(place.M32 - _lastPlace.M32) > JumpDistance;
        return hasJumped ? place : Matrix3x2.Lerp(_lastPlace, place, share);
    }
}
