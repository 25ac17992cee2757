namespace Gildbrook.Game.Ingame.Win;

/// <summary>
/// The shape of a hopping piece at one moment. It crouches, stretches as it leaves the ground, lands flat and springs
/// back.
/// </summary>
/// <param name="Rise">Height above the ground, in cells.</param>
/// <param name="Tilt">Rotation in degrees.</param>
internal readonly record struct Hop(float Rise, Vector2 Scale, float Tilt)
{
    public const float Seconds = 0.42f;

    private const float Takeoff = 0.17f;
    private const float Landing = 0.66f;
    private const float Height = 0.46f;
    private const float Crouch = 0.16f;
    private const float Stretch = 0.13f;
    private const float Splash = 0.26f;
    private const float MaxTilt = 7;

    /// <summary>Distance from the middle of a piece down to the ground, in cells.</summary>
    private const float HalfPiece = 0.42f;

    /// <param name="share">Fraction of the hop's duration. At 0 and 1 the piece is at rest.</param>
    public static Hop At(float share)
    {
        if (share is <= 0 or >= 1)
            return new Hop(0, Vector2.One, 0);

        if (share < Takeoff)
            return Make(1 - (Crouch * MathF.Sin(share / Takeoff * MathF.PI)));

        if (share < Landing)
        {
            float way = (share - Takeoff) / (Landing - Takeoff);
            float height = 4 * way * (1 - way);
            return Make(1 + (Stretch * MathF.Abs(1 - (2 * way)) * MathF.Min(1, 2 * height)), height);
        }

        float rest = (share - Landing) / (1 - Landing);
        return Make(1 - (Splash * MathF.Sin(rest * MathF.Tau) * (1 - rest)));
    }

    /// <summary>Makes a flat piece wider. Its lower edge stays in place.</summary>
    /// <param name="tall">Height of the piece, relative to its normal height.</param>
    /// <param name="height">Height above the ground, as a fraction of the max height.</param>
    private static Hop Make(float tall, float height = 0) =>
        new((height * Height) + ((tall - 1) * HalfPiece), new Vector2(2 - tall, tall), height * MaxTilt);
}
