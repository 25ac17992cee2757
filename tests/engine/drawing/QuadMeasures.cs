using System.Numerics;
using Gildbrook.Engine.Drawing;

namespace Gildbrook.Engine.Tests.Drawing;

internal static class QuadMeasures
{
    /// <summary>
    /// Returns centre, size and rotation, for example "50,0 100x100 45°". The red, green, blue and alpha of a tint follow, and
    /// "glow".
    /// </summary>
    public static string Describe(this in Quad quad)
    {
        Matrix3x2 place = quad.Place;
        float width = new Vector2(place.M11, place.M12).Length();
        float height = place.GetDeterminant() / width;
        float angle = MathF.Atan2(place.M12, place.M11) * (180 / MathF.PI);
        string glow = quad.IsGlow == 1 ? " glow" : "";
        return $"{Round(place.M31)},{Round(place.M32)} {Round(width)}x{Round(height)} {Round(angle)}°{quad.DescribeTint()}{glow}";
    }

    public static string DescribeTint(this in Quad quad)
    {
        Color tint = quad.Tint;
        return tint == Color.White
            ? ""
            : FormattableString.Invariant($" {tint.Red:0.0} {tint.Green:0.0} {tint.Blue:0.0} {tint.Alpha:0.0}");
    }

    private static int Round(float value) => (int)MathF.Round(value);
}
