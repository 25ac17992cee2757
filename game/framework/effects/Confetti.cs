using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Framework.Effects;

/// <summary>Confetti in five colours that falls over the whole screen.</summary>
public static class Confetti
{
    private static readonly Color[] _colors =
    [
        Color.Hex("#F2553F"),
        Color.Hex("#FFC02E"),
        Color.Hex("#3FBF6A"),
        Color.Hex("#3B9BEF"),
        Color.Hex("#D85BC9"),
    ];

    private static readonly ParticleDesign[] _shower = Make(count: 60, rate: 45, seconds: 1.6f, speed: 220);

    /// <summary>Creates a shower of confetti for special moments. It starts by itself.</summary>
    public static SceneObject MakeShower() => Bursts.MakeLayers("Shower", _shower);

    /// <param name="count">Pieces at the start.</param>
    /// <param name="rate">Further pieces per second.</param>
    /// <param name="seconds">Time during which pieces are created.</param>
    /// <param name="speed">Min speed. The fastest pieces are twice as fast.</param>
    public static ParticleDesign[] Make(int count, float rate, float seconds, float speed) =>
    [
        .. _colors.Select(color => new ParticleDesign("fx_confetti_a", "fx_confetti_b", "fx_confetti_a", "fx_confetti_b", "fx_streamer")
        {
            Burst = count / _colors.Length, Rate = rate / _colors.Length, Length = seconds, Life = (2.4f, 4), Area = new Vector2(1900, 20),
            Direction = 270, Spread = 50, Speed = (speed, 2 * speed), Gravity = 100, Rotation = (0, 360), Spin = (-260, 260),
            Size = (0.45f, 0.95f), AlphaOverLife = [(0.8f, 1), (1, 0)], TintOverLife = [(0, color)],
        }),
    ];
}
