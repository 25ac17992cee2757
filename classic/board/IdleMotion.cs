namespace Gildbrook.Classic.Board;

/// <summary>How a picture sways while its piece rests.</summary>
/// <param name="Seconds">There and back.</param>
/// <param name="Stretch">The most that it grows beyond its size; below 0 it shrinks.</param>
/// <param name="Rise">In cells.</param>
/// <param name="Degrees">To either side.</param>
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
