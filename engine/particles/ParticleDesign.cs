using System.Numerics;
using Gildbrook.Engine.Figures;

namespace Gildbrook.Engine.Particles;

/// <summary>
/// What an effect of many small pictures looks like. Units are those of the object it plays on, times are seconds,
/// angles are degrees anticlockwise from the right. What changes over a particle's life has keys from 0 to 1:
/// <code>new ParticleDesign("fx_spark") { Burst = 12, Speed = (200, 420), Drag = 3, AlphaOverLife = [(0.6f, 1), (1, 0)] }</code>
/// </summary>
public sealed record ParticleDesign
{
    public ParticleDesign(params string[] pictures) => Pictures = pictures;

    /// <summary>Each particle shows one of them.</summary>
    public IReadOnlyList<string> Pictures { get; }

    /// <summary>How long particles come; a looping effect starts anew after it.</summary>
    public float Length { get; init; } = 1;

    public bool Loops { get; init; }

    /// <summary>Before the first particle, so that layers of an effect follow each other.</summary>
    public float Delay { get; init; }

    /// <summary>Particles at once, at the start of each round.</summary>
    public int Burst { get; init; }

    /// <summary>Particles a second, evenly over the length.</summary>
    public float Rate { get; init; }

    public FloatRange Life { get; init; } = 1;

    /// <summary>They are born anywhere in a box of this size around the object.</summary>
    public Vector2 Area { get; init; }

    /// <summary>How far from there, in the direction of their flight.</summary>
    public FloatRange Distance { get; init; }

    public float Direction { get; init; } = 90;

    /// <summary>The whole angle of the fan about the direction.</summary>
    public float Spread { get; init; } = 360;

    public FloatRange Speed { get; init; }

    /// <summary>Pulls down, in units a second squared; negative for what rises.</summary>
    public float Gravity { get; init; }

    /// <summary>The share of its speed that a particle loses in a moment, a second: 0 never slows down, 5 stops soon.</summary>
    public float Drag { get; init; }

    public FloatRange Rotation { get; init; }

    /// <summary>Degrees a second.</summary>
    public FloatRange Spin { get; init; }

    /// <summary>The right side of the picture points where the particle flies.</summary>
    public bool FacesFlight { get; init; }

    /// <summary>1 is the picture's own size.</summary>
    public FloatRange Size { get; init; } = 1;

    public Key[] SizeOverLife { get; init; } = [];

    public Key[] AlphaOverLife { get; init; } = [];

    public ColorKey[] TintOverLife { get; init; } = [];

    /// <summary>Adds its light to what is below.</summary>
    public bool IsGlow { get; init; }

    /// <summary>Particles stay where they were born while the object moves on: a trail.</summary>
    public bool StaysBehind { get; init; }
}
