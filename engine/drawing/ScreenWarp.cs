using System.Numerics;

namespace Gildbrook.Engine.Drawing;

/// <summary>A ring that distorts the finished frame like a wave in water. All values are in virtual units.</summary>
public readonly record struct ScreenWarp(Vector2 Centre, float Radius, float Width, float Strength)
{
    public static ScreenWarp None => default;

    public bool IsSeen => Strength > 0 && Radius + Width > 0;

    /// <summary>Returns the place in the undistorted frame that is shown at the given place.</summary>
    public Vector2 SourceOf(Vector2 place)
    {
        Vector2 way = place - Centre;
        float distance = way.Length();
        float share = (distance - Radius) / Width;
        if (distance < 1 || Math.Abs(share) >= 1)
            return place;

        float push = Strength * MathF.Sin(share * MathF.PI) * (1 - Math.Abs(share));
        return place - (way / distance * push);
    }
}
