namespace Gildbrook.Classic.Board;

/// <summary>The movement of a picture while its piece is at rest.</summary>
/// <param name="Seconds">Duration of a full cycle.</param>
/// <param name="Stretch">Max increase of the scale. Negative values shrink the picture.</param>
/// <param name="Rise">Height in cells.</param>
/// <param name="Degrees">Max rotation to either side.</param>
public readonly record struct IdleMotion(float Seconds, Vector2 Stretch = default, float Rise = 0, float Degrees = 0)
{
    public Matrix3x2 At(double time)
    {
        float share = MathF.Sin((float)(time % Seconds / Seconds) * MathF.Tau);
        return Matrix3x2.CreateScale(Vector2.One + (Stretch * share))
            * Matrix3x2.CreateRotation(Degrees * share * (MathF.PI / 180))
            * Matrix3x2.CreateTranslation(0, Rise * share);
    }
}
