using System.Numerics;
using Gildbrook.Engine.Figures;

namespace Gildbrook.Engine.Particles;

/// <summary>
/// The look of a particle effect. Lengths are in units of the object it plays on, times in seconds, angles in degrees
/// anticlockwise from the right. Properties that change during a particle's life have keys with times from 0 to 1:
/// <code>new ParticleDesign("fx_spark") { Burst = 12, Speed = (200, 420), AlphaOverLife = [(0.6f, 1), (1, 0)] }</code>
/// </summary>
public sealed record ParticleDesign
{
    public ParticleDesign(params string[] pictures) => Pictures = pictures;

    /// <summary>Each particle shows one of these pictures, chosen at random.</summary>
    public IReadOnlyList<string> Pictures { get; }

    /// <summary>Time during which particles are created. A looping effect then starts again.</summary>
    public float Length { get; init; } = 1;

    public bool Loops { get; init; }

    /// <summary>Time before the first particle, so that layers of an effect can follow each other.</summary>
    public float Delay { get; init; }

    /// <summary>Particles created at once at the start of each round.</summary>
    public int Burst { get; init; }

    /// <summary>Particles created per second, evenly over the length.</summary>
    public float Rate { get; init; }

    public FloatRange Life { get; init; } = 1;

    /// <summary>Size of the box around the object in which particles start.</summary>
    public Vector2 Area { get; init; }

    /// <summary>Additional distance from the start place, in the direction of flight.</summary>
    public FloatRange Distance { get; init; }

    public float Direction { get; init; } = 90;

    /// <summary>Particles start at a random angle, at most half of this away from <see cref="Direction"/>. In degrees.</summary>
    public float Spread { get; init; } = 360;

    public FloatRange Speed { get; init; }

    /// <summary>Downward acceleration in units per second squared. Negative for particles that rise.</summary>
    public float Gravity { get; init; }

    /// <summary>Slows particles down: 0 not at all, 5 within a moment.</summary>
    public float Drag { get; init; }

    public FloatRange Rotation { get; init; }

    /// <summary>Degrees per second.</summary>
    public FloatRange Spin { get; init; }

    /// <summary>Turns the right side of the picture to the direction of flight.</summary>
    public bool FacesFlight { get; init; }

    /// <summary>Scale of the picture. 1 is its own size.</summary>
    public FloatRange Size { get; init; } = 1;

    public Key[] SizeOverLife { get; init; } = [];

    public Key[] AlphaOverLife { get; init; } = [];

    public ColorKey[] TintOverLife { get; init; } = [];

    /// <summary>Adds the pictures' light to the background instead of covering it.</summary>
    public bool IsGlow { get; init; }

    /// <summary>Leaves particles where they were created while the object moves on, as a trail.</summary>
    public bool StaysBehind { get; init; }
}
