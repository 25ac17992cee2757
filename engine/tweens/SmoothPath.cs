using System.Numerics;

namespace Gildbrook.Engine.Tweens;

internal static class SmoothPath
{
    /// <summary>
    /// Returns a point on the smooth curve through all stops. It takes the same time between any two stops. t is 0 to
    /// 1.
    /// </summary>
    public static Vector3 At(ReadOnlySpan<Vector3> stops, float t)
    {
        int sections = stops.Length - 1;
        if (sections < 1)
            return stops[0];

        float place = Math.Clamp(t, 0, 1) * sections;
        int section = Math.Min((int)place, sections - 1);
        float share = place - section;
        Vector3 from = stops[section];
        Vector3 to = stops[section + 1];
        Vector3 before = section > 0 ? stops[section - 1] : from;
        Vector3 after = section + 2 < stops.Length ? stops[section + 2] : to;
        return 0.5f * ((2 * from)
            + ((to - before) * share)
            + (((2 * before) - (5 * from) + (4 * to) - after) * share * share)
            + (((3 * from) - before - (3 * to) + after) * share * share * share));
    }
}
