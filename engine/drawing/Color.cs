using System.Globalization;

namespace Gildbrook.Engine.Drawing;

/// <summary>A colour with components from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float Red, float Green, float Blue, float Alpha = 1)
{
    public static Color White => new(1, 1, 1);

    public static Color Black => new(0, 0, 0);

    public static Color Clear => new(1, 1, 1, 0);

    /// <summary>Parses "#5A2E14" or, with alpha, "#5A2E1480".</summary>
    public static Color Hex(string text)
    {
        uint bits = uint.Parse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        if (text.Length == 7)
            bits = (bits << 8) | 0xFF;
        return new Color((bits >> 24) / 255f, ((bits >> 16) & 255) / 255f, ((bits >> 8) & 255) / 255f, (bits & 255) / 255f);
    }

    public static Color operator *(Color left, Color right) =>
        new(left.Red * right.Red, left.Green * right.Green, left.Blue * right.Blue, left.Alpha * right.Alpha);

    public static Color Lerp(Color from, Color to, float t) => new(
        from.Red + ((to.Red - from.Red) * t),
        from.Green + ((to.Green - from.Green) * t),
        from.Blue + ((to.Blue - from.Blue) * t),
        from.Alpha + ((to.Alpha - from.Alpha) * t));

    public Color Fade(float alpha) => this with { Alpha = Alpha * alpha };
}
