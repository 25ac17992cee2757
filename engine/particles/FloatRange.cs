namespace Gildbrook.Engine.Particles;

/// <summary>
/// A number that varies between particles, <c>Speed = (80, 140)</c>, or is the same for all, <c>Speed = 100</c>.
/// </summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public static implicit operator FloatRange((float Min, float Max) range) => new(range.Min, range.Max);

    public float At(float share) => Min + ((Max - Min) * share);
}
