using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Tweens;

namespace Gildbrook.Engine.Figures;

/// <summary>Interpolates between keys, which must be sorted by time.</summary>
internal static class Keys
{
    public static float ValueAt(this Key[] keys, float time, float unkeyed)
    {
        if (keys.Length == 0)
            return unkeyed;
        if (time <= keys[0].Time)
            return keys[0].Value;

        for (int i = 1; i < keys.Length; i++)
        {
            if (time >= keys[i].Time)
                continue;

            Key before = keys[i - 1];
            float share = (time - before.Time) / (keys[i].Time - before.Time);
            return before.Value + ((keys[i].Value - before.Value) * keys[i].Ease.Apply(share));
        }

        return keys[^1].Value;
    }

    public static Color ValueAt(this ColorKey[] keys, float time)
    {
        if (keys.Length == 0)
            return Color.White;

        for (int i = 1; i < keys.Length; i++)
        {
            if (time >= keys[i].Time)
                continue;

            ColorKey before = keys[i - 1];
            return Color.Lerp(before.Value, keys[i].Value, Math.Max((time - before.Time) / (keys[i].Time - before.Time), 0));
        }

        return keys[^1].Value;
    }
}
