namespace Gildbrook.Engine.Particles;

/// <summary>
/// A number that varies between particles, <c>Speed = (80, 140)</c>, or is the same for all, <c>Speed = 100</c>.
/// </summary>
public readonly record struct FloatRange(float Least, float Most)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public static implicit operator FloatRange((float Least, float Most) range) => new(range.Least, range.Most);

    public float At(float share) => Least + ((Most - Least) * share);
}
