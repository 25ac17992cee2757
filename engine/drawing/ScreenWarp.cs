using System.Numerics;

namespace Gildbrook.Engine.Drawing;

/// <summary>A ring that bends the finished picture as a wave in water would. All in virtual units.</summary>
public readonly record struct ScreenWarp(Vector2 Centre, float Radius, float Width, float Strength)
{
    public static ScreenWarp None => default;

    public bool IsSeen => Strength > 0 && Radius + Width > 0;

    /// <summary>Where the picture is taken from that shows at this place.</summary>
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
