using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>The bursts, beams and glows of the board. They are over quickly: the board is what players look at.</summary>
internal static class EffectDesigns
{
    private static readonly (string Effect, string Color)[] _pops =
    [
        ("REDPOP", "red"),
        ("YELLOWPOP", "yellow"),
        ("GREENPOP", "green"),
        ("PURPLEPOP", "magenta"),
        ("BLUEPOP", "navy"),
        ("PINKPOP", "blue"),
    ];

    public static IEnumerable<EffectDesign> All =>
    [
        .. _pops.Select(static pop => Pop(pop.Effect, $"part_chip_{pop.Color}")),
        new EffectDesign("SPECIALBLOCKMERGE", 0.6f)
        {
            Parts = [Glow("glow", "fx_glow"), new FigurePart("ring", "fx_ring")],
            Tracks = [Flash("glow", 1.8f, 0.35f), Spread("ring", 0.4f, 1.5f, 0.35f)],
            Particles = [Sparks(10, 260)],
        },
        new EffectDesign("SPECIALBLOCKCOMBINE", 0.5f)
        {
            Parts = [Glow("rays", "fx_rays"), Glow("glow", "fx_glow"), new FigurePart("ring", "fx_ring")],
            Tracks =
            [
                new ClipTrack("rays") { Scale = [(0, 0.3f), (0.35f, 1.1f)], Rotation = [(0, 0), (0.5f, 60)], Alpha = [(0, 1), (0.3f, 1), (0.5f, 0)] },
                Flash("glow", 2.4f, 0.5f),
                new ClipTrack("ring") { Scale = [(0, 2.2f), (0.35f, 0.3f, Ease.InQuad), (0.5f, 1.6f)], Alpha = [(0, 0), (0.1f, 1), (0.4f, 1), (0.5f, 0)] },
            ],
            Particles = [Sparks(12, 300, delay: 0.3f)],
        },
        new EffectDesign("LINEEFFECT", 0.45f)
        {
            Parts = [new FigurePart("beam", "fx_beam"), new FigurePart("core", "fx_beam"), Glow("glow", "fx_glow")],
            Tracks =
            [
                new ClipTrack("beam") { ScaleX = [(0, 0.2f), (0.25f, 5.5f)], ScaleY = [(0, 1.2f), (0.2f, 1.5f), (0.45f, 0.2f)], Alpha = [(0, 1), (0.25f, 1), (0.45f, 0)] },
                new ClipTrack("core") { ScaleX = [(0, 0.2f), (0.2f, 4)], ScaleY = [(0, 1.8f), (0.35f, 0.4f)], Alpha = [(0, 1), (0.2f, 1), (0.4f, 0)] },
                Flash("glow", 1.4f, 0.2f),
            ],
        },
        Explosion("BOMBEFFECT", 1.25f),
        Explosion("BONUSBOMBEFFECT", 1.05f),
        new EffectDesign("PLANESTARTEFF", 0.45f)
        {
            Parts = [new FigurePart("ring", "fx_ring")],
            Tracks = [Spread("ring", 0.5f, 2.4f, 0.35f)],
            Particles = [Puffs(6, 220)],
        },
        new EffectDesign("PLANESTARTEFF2", 0.55f)
        {
            Parts = [new FigurePart("ring", "fx_ring"), Glow("glow", "fx_glow")],
            Tracks = [Spread("ring", 0.5f, 3.6f, 0.45f), Flash("glow", 3, 0.4f)],
            Particles = [Puffs(12, 360)],
        },
        new EffectDesign("PLANEFINALPOP", 0.6f)
        {
            Parts = [new FigurePart("ring", "fx_ring")],
            Tracks = [Spread("ring", 0.3f, 1.6f, 0.3f)],
            Particles = [Stars(6, 260)],
        },
        new EffectDesign("PLANETARGETLASER")
        {
            Particles =
            [
                new ParticleDesign("fx_puff") { Rate = 26, Loops = true, Life = (0.25f, 0.4f), Size = (0.22f, 0.36f), StaysBehind = true, AlphaOverLife = [(0, 0.8f), (1, 0)], SizeOverLife = [(0, 0.7f), (1, 1.3f)] },
            ],
        },
        new EffectDesign("WILDPOINT", 1.2f)
        {
            Parts = [Glow("glow", "fx_glow")],
            Tracks = [new ClipTrack("glow") { Scale = [(0, 1.6f), (0.6f, 2), (1.2f, 1.6f)], Alpha = [(0, 0.15f), (0.6f, 0.3f), (1.2f, 0.15f)] }],
        },
        new EffectDesign("WILDBACK", 4)
        {
            Parts = [Glow("rays", "fx_rays")],
            Tracks = [new ClipTrack("rays") { Rotation = [(0, 0), (4, 360, Ease.Linear)], Scale = [(0, 1), (2, 1.15f), (4, 1)], Alpha = [(0, 0.8f)] }],
        },
        new EffectDesign("WILDTARGETLASER") { Parts = [new FigurePart("beam", "fx_rainbow_beam")], Particles = [Trail()] },
        new EffectDesign("WILDTARGETPOINT", 0.8f)
        {
            Parts = [new FigurePart("ring", "fx_rainbow_ring")],
            Tracks = [new ClipTrack("ring") { Scale = [(0, 0.82f), (0.4f, 0.92f, Ease.InOutSine), (0.8f, 0.82f, Ease.InOutSine)], Rotation = [(0, 0), (0.8f, 60, Ease.Linear)] }],
        },
        new EffectDesign("WILDTARGETBACK", 1)
        {
            Parts = [Glow("glow", "fx_glow")],
            Tracks = [new ClipTrack("glow") { Scale = [(0, 1.4f)] }],
        },
        new EffectDesign("WILDORIGINPOP", 0.7f)
        {
            Parts = [Glow("glow", "fx_glow"), new FigurePart("ring", "fx_rainbow_ring")],
            Tracks = [Flash("glow", 4, 0.4f), Spread("ring", 0.5f, 3.2f, 0.5f)],
            Particles = [Stars(10, 420)],
        },
        new EffectDesign("WILDTARGETPOP", 0.6f)
        {
            Parts = [new FigurePart("ring", "fx_rainbow_ring")],
            Tracks = [Spread("ring", 0.6f, 1.3f, 0.3f)],
            Particles = [Sparks(5, 220)],
        },
        new EffectDesign("WILDWILDBACK", 2.4f)
        {
            Parts = [Glow("rays", "fx_rays"), new FigurePart("ring", "fx_rainbow_ring")],
            Tracks =
            [
                new ClipTrack("rays") { Scale = [(0, 0.5f), (1, 3), (2.4f, 4)], Rotation = [(0, 0), (2.4f, 140, Ease.Linear)], Alpha = [(0, 0), (0.3f, 0.9f), (1.4f, 0.9f), (2.2f, 0)] },
                new ClipTrack("ring") { Scale = [(0, 0), (1, 0.5f), (2, 17, Ease.Linear)], Alpha = [(0, 0), (1, 1), (1.7f, 1), (2, 0)] },
            ],
        },
        Burst("JELLYPOP_1", 5, "part_goo"),
        Burst("JELLYPOP_2", 7, "part_goo", "part_band"),
        Burst("JELLYPOP_3", 9, "part_goo", "part_band"),
        Burst("ICEPOP", 8, "part_ice_1", "part_ice_2"),
        Burst("ROPELAYEREDPOP", 6, "part_rope"),
        Burst("WOODBOX_CHAINPOP", 6, "part_chain"),
        Burst("WOODBOX_WOODPOP", 9, "part_splinter_1", "part_splinter_2"),
        Burst("FENCEPOP", 9, "part_fluff", "part_feather"),
        Burst("HIDDENTILEPOP", 8, "part_grass"),
        Burst("COLORBOMBPOP", 0),
        new EffectDesign("GENERATORACTION", 0.6f) { Particles = [Puffs(4, 140)] },
        new EffectDesign("LAWNMOWER_START", 0.5f) { Parts = [new FigurePart("cross", "fx_cross")], Tracks = [Spread("cross", 0.4f, 2, 0.4f)], Particles = [Sparks(8, 300)] },
        new EffectDesign("LAWNMOWER_POP", 0.6f) { Particles = [Stars(3, 200), Puffs(2, 120)] },
    ];

    private static EffectDesign Pop(string name, string chip) => new(name, 0.7f)
    {
        Parts = [new FigurePart("ring", "fx_ring")],
        Tracks = [Spread("ring", 0.4f, 1.15f, 0.25f)],
        Particles =
        [
            new ParticleDesign(chip)
            {
                Burst = 7,
                Life = (0.4f, 0.65f),
                Speed = (150, 330),
                Gravity = 900,
                Distance = (5, 20),
                Rotation = (0, 360),
                Spin = (-360, 360),
                Size = (0.5f, 1),
                SizeOverLife = [(0, 1), (0.6f, 0.9f), (1, 0)],
            },
        ],
    };

    /// <summary>Pieces of a material fly off.</summary>
    private static EffectDesign Burst(string name, int count, params string[] pictures) => new(name, 0.8f)
    {
        Parts = [new FigurePart("ring", "fx_ring")],
        Tracks = [Spread("ring", 0.5f, 1.2f, 0.22f)],
        Particles = count == 0 ? [] :
        [
            new ParticleDesign(pictures)
            {
                Burst = count,
                Life = (0.45f, 0.75f),
                Speed = (140, 320),
                Gravity = 850,
                Distance = (5, 25),
                Rotation = (0, 360),
                Spin = (-400, 400),
                Size = (0.6f, 1),
                SizeOverLife = [(0, 1), (0.7f, 0.9f), (1, 0.2f)],
                AlphaOverLife = [(0, 1), (0.7f, 1), (1, 0)],
            },
        ],
    };

    private static EffectDesign Explosion(string name, float size) => new(name, 0.8f)
    {
        Parts = [Glow("glow", "fx_glow"), new FigurePart("blast", "fx_blast"), new FigurePart("flash", "fx_flash")],
        Tracks =
        [
            Flash("glow", 3.2f * size, 0.25f),
            new ClipTrack("flash") { Scale = [(0, 0.3f * size), (0.1f, 1.25f * size), (0.2f, 1.1f * size)], Rotation = [(0, 0), (0.2f, 25)], Alpha = [(0, 1), (0.1f, 1), (0.2f, 0)] },
            new ClipTrack("blast") { Scale = [(0, 0.3f * size), (0.3f, 1.45f * size)], Rotation = [(0, 0), (0.4f, 30)], Alpha = [(0, 1), (0.18f, 1), (0.4f, 0)] },
        ],
        Particles = [Puffs(9, 340), Sparks(10, 480)],
    };

    private static FigurePart Glow(string name, string picture) => new(name, picture) { IsGlow = true };

    private static ClipTrack Flash(string part, float size, float seconds) =>
        new(part) { Scale = [(0, size * 0.5f), (seconds * 0.4f, size)], Alpha = [(0, 0.6f), (seconds, 0)] };

    private static ClipTrack Spread(string part, float from, float to, float seconds) =>
        new(part) { Scale = [(0, from), (seconds, to)], Alpha = [(0, 1), (seconds * 0.5f, 0.8f), (seconds, 0)] };

    private static ParticleDesign Sparks(int count, float speed, float delay = 0) => new("fx_spark")
    {
        Delay = delay,
        Burst = count,
        Life = (0.25f, 0.5f),
        Speed = (speed * 0.5f, speed),
        Drag = 2,
        Size = (0.3f, 0.7f),
        Spin = (-200, 200),
        SizeOverLife = [(0, 1), (1, 0)],
    };

    private static ParticleDesign Stars(int count, float speed) => new("fx_star")
    {
        Burst = count,
        Life = (0.35f, 0.6f),
        Speed = (speed * 0.6f, speed),
        Gravity = 500,
        Size = (0.4f, 0.8f),
        Rotation = (0, 360),
        Spin = (-300, 300),
        SizeOverLife = [(0, 1), (0.7f, 0.9f), (1, 0)],
    };

    private static ParticleDesign Puffs(int count, float speed) => new("fx_puff")
    {
        Burst = count,
        Life = (0.3f, 0.55f),
        Speed = (speed * 0.6f, speed),
        Drag = 4,
        Size = (0.4f, 0.8f),
        Rotation = (-30, 30),
        SizeOverLife = [(0, 0.6f), (0.4f, 1), (1, 0.7f)],
        AlphaOverLife = [(0, 0.9f), (0.4f, 0.8f), (1, 0)],
    };

    private static ParticleDesign Trail() => new("fx_spark")
    {
        Rate = 40,
        Loops = true,
        Life = (0.2f, 0.4f),
        Area = new Vector2(20, 20),
        Size = (0.2f, 0.5f),
        StaysBehind = true,
        SizeOverLife = [(0, 1), (1, 0)],
    };
}
