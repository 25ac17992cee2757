using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Lobby.Rewards.Effects;

/// <summary>Particles of the reward effects, from back to front. The first layer belongs to the effect itself.</summary>
internal static class RewardLooks
{
    private static readonly Color _rose = Color.Hex("#FF5C94");
    private static readonly Color _teal = Color.Hex("#2FC9C0");

    /// <summary>Surrounds a reward that arrives.</summary>
    public static ParticleDesign[] Landing { get; } =
    [
        Ring(0.25f, 0.9f, 0.32f),
        new("fx_spark", "fx_star")
        {
            Burst = 9, Length = 0.1f, Life = (0.3f, 0.55f), Speed = (140, 420), Drag = 4, Rotation = (0, 360), Spin = (-200, 200),
            Size = (0.3f, 0.75f), SizeOverLife = [(0.4f, 1), (1, 0)], IsGlow = true,
        },
    ];

    /// <summary>Shines behind a reward until it starts to fly.</summary>
    public static ParticleDesign[] Presentation { get; } =
    [
        new("fx_rays")
        {
            Burst = 1, Length = 0.1f, Life = 1.75f, Spin = 45, SizeOverLife = [(0, 0.4f), (0.2f, 2.1f), (0.8f, 2.2f), (1, 1)],
            AlphaOverLife = [(0, 0), (0.12f, 0.9f), (0.8f, 0.9f), (1, 0)], TintOverLife = [(0, EffectParts.Gold)],
        },
        Ring(0.5f, 2.6f, 0.45f),
        EffectParts.Stars(14, 760),
    ];

    /// <summary>Surrounds anything that appears.</summary>
    public static ParticleDesign[] Appear { get; } = [EffectParts.Puffs(12, 420, 40), Ring(0.4f, 2, 0.4f), EffectParts.Stars(12, 620)];

    /// <summary>Surrounds a piece of furniture that is placed, with dust on the floor and gold above it.</summary>
    public static ParticleDesign[] PropInstall { get; } =
    [
        new("fx_puff")
        {
            Burst = 16, Length = 0.1f, Life = (0.5f, 0.9f), Area = new Vector2(320, 16), Spread = 170, Speed = (120, 380), Drag = 3,
            Rotation = (0, 360), Spin = (-60, 60),
            Size = (0.5f, 1), SizeOverLife = [(0, 0.5f), (1, 1.3f)], AlphaOverLife = [(0, 0.9f), (0.4f, 0.8f), (1, 0)],
        },
        Rise(EffectParts.Gold, 22, 420),
    ];

    /// <summary>Marks an empty slot that can be furnished.</summary>
    public static ParticleDesign[] PropInitial { get; } = [Ring(0.5f, 2.2f, 0.6f), Rise(Color.White, 26, 260)];

    /// <summary>Surrounds a piece of furniture that replaces another one.</summary>
    public static ParticleDesign[] PropChange { get; } =
    [
        Ring(2.4f, 0.3f, 0.4f),
        Twirl(_teal, 12),
        Twirl(_rose, 12),
        EffectParts.Sparks(10, 520, delay: 0.35f),
    ];

    public static ParticleDesign[] FullScreenSparkle { get; } =
    [
        new("fx_star", "fx_spark")
        {
            Rate = 120, Length = 2.4f, Life = (0.6f, 1.2f), Area = new Vector2(Screen.Width, Screen.Height), Speed = (0, 40),
            Rotation = (0, 360), Spin = (-90, 90),
            Size = (0.4f, 1.7f), SizeOverLife = [(0, 0), (0.4f, 1), (1, 0)],
        },
    ];

    public static ParticleDesign CollectTrail { get; } = EffectParts.Trail("fx_spark", 90, (0.5f, 1), 0.55f, EffectParts.Gold);

    public static ParticleDesign GainTrail { get; } = EffectParts.Trail("fx_star", 45, (0.25f, 0.6f), 0.6f);

    /// <param name="number">Number of the rocket. Each has its own colour, and they explode one after another.</param>
    public static ParticleDesign[] Rocket(int number)
    {
        Color color = number switch { 0 => EffectParts.Gold, 1 => _teal, _ => _rose };
        float delay = number * 0.3f;
        return
        [
            new("fx_glow")
            {
                Delay = delay, Burst = 1, Length = 0.1f, Life = 0.5f, SizeOverLife = [(0, 1), (1, 4)], AlphaOverLife = [(0, 0.8f), (1, 0)],
                TintOverLife = [(0, color)], IsGlow = true,
            },
            new("fx_firework")
            {
                Delay = delay, Burst = 1, Length = 0.1f, Life = 0.9f, Rotation = (0, 30),
                SizeOverLife = [(0, 0.2f), (0.5f, 1.9f), (1, 2.2f)],
                AlphaOverLife = [(0, 1), (0.5f, 1), (1, 0)], TintOverLife = [(0, color)],
            },
            new("fx_spark")
            {
                Delay = delay, Burst = 34, Length = 0.1f, Life = (0.8f, 1.3f), Speed = (320, 640), Drag = 2.4f, Gravity = 260,
                FacesFlight = true,
                Size = (0.5f, 1.1f), SizeOverLife = [(0.5f, 1), (1, 0)], TintOverLife = [(0, Color.White), (0.4f, color)],
            },
            new("fx_star")
            {
                Delay = delay + 0.45f, Burst = 16, Length = 0.1f, Life = (0.3f, 0.7f), Distance = (110, 250), Rotation = (0, 360),
                Size = (0.3f, 0.7f), SizeOverLife = [(0, 0), (0.3f, 1), (1, 0)],
            },
        ];
    }

    private static ParticleDesign Ring(float from, float to, float seconds) => new("fx_ring")
    {
        Burst = 1, Length = 0.1f, Life = seconds, SizeOverLife = [(0, from), (1, to)], AlphaOverLife = [(0, 0.95f), (0.5f, 0.8f), (1, 0)],
        TintOverLife = [(0, EffectParts.Gold)],
    };

    private static ParticleDesign Rise(Color color, int count, float speed) => new("fx_star", "fx_spark")
    {
        Burst = count, Length = 0.1f, Life = (0.6f, 1.1f), Area = new Vector2(340, 120), Spread = 60, Speed = (speed * 0.4f, speed),
        Drag = 1.5f,
        Rotation = (0, 360), Spin = (-160, 160),
        Size = (0.4f, 0.95f), SizeOverLife = [(0, 0), (0.2f, 1), (0.6f, 0.9f), (1, 0)], TintOverLife = [(0, Color.White), (0.3f, color)],
    };

    /// <summary>Particles that move inwards from all sides.</summary>
    private static ParticleDesign Twirl(Color color, int count) => new("fx_spark")
    {
        Burst = count, Length = 0.1f, Life = 0.5f, Distance = (230, 300), Speed = (-620, -480), Rotation = (0, 360), Spin = (200, 400),
        Size = (0.9f, 1.7f), SizeOverLife = [(0, 0.3f), (0.3f, 1), (1, 0.2f)], TintOverLife = [(0, color)],
    };
}
