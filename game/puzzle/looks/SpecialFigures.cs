namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Figures of the special blocks, and of their skills that use the same template.</summary>
internal static class SpecialFigures
{
    private const string Body = "body";
    private const string Halo = "halo";
    private const string Ring = "ring";
    private const string Heat = "heat";
    private const string Fuse = "fuse";
    private const string SecondFuse = "second fuse";
    private const string Wheel = "wheel";
    private const string Front = "front";
    private const string Gleam = "gleam";
    private const string Ground = "special_ground";

    private const string BigBomb = "bomb_bonus";

    /// <summary>Seconds for one rotation of a rolling ball.</summary>
    private const float RollSeconds = 0.75f;

    /// <summary>Length of the idle clip, which repeats everything that a special does at rest.</summary>
    private const float RestSeconds = 8;
    private const float ShineSeconds = 4;

    /// <summary>Figure of lines and bombs.</summary>
    public static readonly FigureDesign Bomb = new("BOMB_SKEL")
    {
        Parts =
        [
            new FigurePart(Halo), new FigurePart(Heat), new FigurePart(Body), new FigurePart(Fuse) { Position = new Vector2(32, 32) },
            new FigurePart(SecondFuse) { Position = new Vector2(-30, 35) }, new FigurePart(Gleam) { IsGlow = true },
        ],
        Clips =
        [
            .. ClipsOf("BOMB2", "VERTICAL", "special_line_v", Stretch(0, 1), Shine("special_line_v")),
            .. ClipsOf("BOMB2", "HORIZONTAL", "special_line_h", Stretch(1, 0), Shine("special_line_h")),
            .. ClipsOf("BOMB", "", "special_bomb", Breathe(), Twinkle(), Shine("special_bomb")),
            .. ClipsOf("BONUSBOMB", "", "special_bonusbomb", Throb(), Glimmer(), Burn(Fuse, 1), Burn(SecondFuse, -1)),
            new Clip("BOMB2POPVERTICAL", 0.3f) { Shoot("special_line_v", 0, 1) },
            new Clip("BOMB2POPHORIZONTAL", 0.3f) { Shoot("special_line_h", 1, 0) },
            Pop("BOMBPOP", "special_bomb"),
            Pop("BONUSBOMBPOP", "special_bonusbomb"),
        ],
    };

    /// <summary>
    /// Figure of rainbows, boomerangs, planes and their marks. It has no pop clips, since the skills replace the
    /// blocks.
    /// </summary>
    public static readonly FigureDesign Wild = new("WILD_SKEL")
    {
        Parts =
        [
            new FigurePart(Halo),
            new FigurePart(Ring),
            new FigurePart(Body),
            new FigurePart(Wheel),
            new FigurePart(Front),
            new FigurePart(Gleam) { IsGlow = true },
        ],
        Clips =
        [
            .. ClipsOf(
                "WILD",
                "",
                "special_rainbow",
                new ClipTrack(Body),
                Turn(),
                new ClipTrack(Front) { Pictures = [(0, "part_rainbow_front")] },
                Shine("part_rainbow_front")),
            .. ClipsOf("PLANE", "", "special_boomerang", Rock(), Shine("special_boomerang")),
            new Clip("WILDPOP_START", 0.5f)
            {
                new ClipTrack(Body)
                {
                    Pictures = [(0, "special_rainbow")],
                    Scale = [(0, 1), (0.15f, 0.85f), (0.4f, 1.35f), (0.5f, 1.25f)],
                    Rotation = [(0, 0), (0.5f, -180, Ease.InQuad)],
                },
            },
            new Clip("WILDPOP_IDLE", 0.6f)
            {
                new ClipTrack(Body)
                {
                    Pictures = [(0, "special_rainbow")],
                    Scale = [(0, 1.25f), (0.3f, 1.32f), (0.6f, 1.25f)],
                    Rotation = [(0, -180), (0.6f, -540, Ease.Linear)],
                },
            },
            new Clip("WILDPOPWILD", 1)
            {
                new ClipTrack(Body)
                {
                    Pictures = [(0, "special_rainbow")],
                    Scale = [(0, 1.2f), (0.12f, 1.05f), (0.9f, 3.4f, Ease.InQuad), (1, 4.2f)],
                    Rotation = [(0, 0), (1, -1260, Ease.InQuad)],
                    Alpha = [(0, 1), (0.92f, 1), (1, 0)],
                },
                new ClipTrack(Ring)
                {
                    Pictures = [(0, "fx_rainbow_ring")],
                    Scale = [(0, 1.1f), (0.9f, 3.4f, Ease.InQuad), (1, 5)],
                    Alpha = [(0, 1), (0.9f, 1), (1, 0)],
                },
            },
            new Clip("PLANEMOVESTART", 0.3f)
            {
                new ClipTrack(Body)
                {
                    Pictures = [(0, "special_boomerang"), (0.18f, "special_plane")],
                    Rotation = [(0, 0), (0.3f, 360)],
                    Scale = [(0, 1), (0.18f, 0.7f), (0.3f, 1.15f)],
                },
            },
            new Clip("PLANEMOVE", 0.3f)
            {
                new ClipTrack(Body) { Pictures = [(0, "special_plane")], Scale = [(0, 1.15f), (0.15f, 1.2f), (0.3f, 1.15f)] },
            },
            new Clip("TARGETING", 0.35f)
            {
                new ClipTrack(Body)
                {
                    Pictures = [(0, "mark_target")],
                    Scale = [(0, 1.6f), (0.35f, 1)],
                    Rotation = [(0, 90), (0.35f, 0)],
                    Alpha = [(0, 0), (0.15f, 1)],
                },
            },
        ],
    };

    public static readonly FigureDesign BigBonusBomb = new("TNT")
    {
        Parts =
        [
            new FigurePart(Halo),
            new FigurePart(Heat),
            new FigurePart(Body, BigBomb),
            new FigurePart(Fuse) { Position = new Vector2(45, 47) },
        ],
        Clips =
        [
            Idle("BONUSIDLE", Throb() with { Pictures = [(0, BigBomb)] }, [Glimmer(), Burn(Fuse, 1)]),
            Pop("POP", BigBomb),
        ],
    };

    public static readonly FigureDesign ToyBall = new("BOOMERANG")
    {
        Parts = [new FigurePart(Halo), new FigurePart(Wheel, "part_toyball_wheel"), new FigurePart(Front, "part_toyball_front")],
        Clips =
        [
            new Clip("IDLE", RestSeconds)
            {
                new ClipTrack(Wheel)
                {
                    Period = 4,
                    Rotation = [(0, 0), (1, 7, Ease.InOutSine), (3, -7, Ease.InOutSine), (4, 0, Ease.InOutSine)],
                },
                Shimmer(),
            },
            new Clip("MAKE", 0.3f) { Motions.Appear(Wheel), Motions.Appear(Front) },
            new Clip("HINT", 2.2f) { Motions.Hop(Wheel), Motions.Hop(Front) },
            new Clip("ROLL", RollSeconds) { new ClipTrack(Wheel) { Rotation = [(0, 0), (RollSeconds, -360, Ease.Linear)] } },
            new Clip("ROLLBACK", RollSeconds) { new ClipTrack(Wheel) { Rotation = [(0, 0), (RollSeconds, 360, Ease.Linear)] } },
        ],
    };

    /// <summary>
    /// Returns the clips that all specials have besides their pop. <paramref name="idle"/> is the movement at rest.
    /// </summary>
    private static Clip[] ClipsOf(string prefix, string suffix, string picture, ClipTrack idle, params ClipTrack[] more) =>
    [
        Idle($"{prefix}IDLE{suffix}", idle with { Pictures = [(0, picture)] }, more),
        new Clip($"{prefix}MAKE{suffix}", 0.3f) { Motions.Appear(Body, picture), new ClipTrack(Halo)
        {
            Pictures = [(0, Ground)],
            Alpha = [(0, 0), (0.3f, 0.7f)],
        } },
        new Clip($"{prefix}HINT{suffix}", 2.2f) { Motions.Hop(Body, picture), Motions.Gleam(Gleam), Shimmer() },
        new Clip($"{prefix}WILD{suffix}", 0.4f)
        {
            new ClipTrack(Body)
            {
                Pictures = [(0, picture)],
                Scale = [(0, 1), (0.2f, 1.12f), (0.4f, 1)],
                Rotation = [(0, 0), (0.1f, 5), (0.3f, -5), (0.4f, 0)],
            },
        },
    ];

    private static Clip Idle(string name, ClipTrack body, ClipTrack[] more)
    {
        var clip = new Clip(name, RestSeconds) { body, Shimmer() };
        foreach (ClipTrack track in more)
            clip.Add(track);
        return clip;
    }

    /// <summary>The special grows until the explosion covers it.</summary>
    private static Clip Pop(string name, string picture) => new(name, 0.3f)
    {
        new ClipTrack(Body)
        {
            Pictures = [(0, picture)],
            Scale = [(0, 1), (0.04f, 0.9f), (0.14f, 1.35f), (0.24f, 0, Ease.InQuad)],
        },
    };

    /// <summary>The two halves of a line special fly apart.</summary>
    private static ClipTrack Shoot(string picture, float x, float y) => new(Body)
    {
        Pictures = [(0, picture)],
        ScaleX = [(0, 1), (0.05f, 1 - (0.2f * x)), (0.16f, 0.5f + (1.4f * x)), (0.24f, 2.4f * x)],
        ScaleY = [(0, 1), (0.05f, 1 - (0.2f * y)), (0.16f, 0.5f + (1.4f * y)), (0.24f, 2.4f * y)],
        Alpha = [(0, 1), (0.12f, 1), (0.24f, 0)],
    };

    private static ClipTrack Stretch(float x, float y) => new(Body)
    {
        Period = 1.6f,
        ScaleX = [(0, 1), (0.8f, 1 + (0.06f * x), Ease.InOutSine), (1.6f, 1, Ease.InOutSine)],
        ScaleY = [(0, 1), (0.8f, 1 + (0.06f * y), Ease.InOutSine), (1.6f, 1, Ease.InOutSine)],
    };

    private static ClipTrack Breathe() =>
        new(Body) { Period = 1.6f, Scale = [(0, 1), (0.8f, 1.04f, Ease.InOutQuad), (1.6f, 1, Ease.InOutQuad)] };

    /// <summary>The special is about to be activated.</summary>
    private static ClipTrack Throb() => new(Body)
    {
        Period = 0.36f,
        Scale = [(0, 1), (0.12f, 1.14f), (0.36f, 1, Ease.InOutSine)],
        Rotation = [(0, 0), (0.09f, 4, Ease.InOutSine), (0.27f, -4, Ease.InOutSine), (0.36f, 0, Ease.InOutSine)],
    };

    private static ClipTrack Glimmer() => new(Heat)
    {
        Period = 0.36f,
        Pictures = [(0, "fx_glow")],
        Tint = [(0, Color.Hex("#FF7A10"))],
        Scale = [(0, 1.5f), (0.12f, 2.1f), (0.36f, 1.5f, Ease.InOutSine)],
        Alpha = [(0, 0.7f), (0.12f, 1), (0.36f, 0.7f)],
    };

    private static ClipTrack Burn(string part, int way) => new(part)
    {
        Period = 0.36f,
        Pictures = [(0, "fx_flash")],
        Scale = [(0, 0.2f), (0.08f, 0.32f), (0.16f, 0.22f), (0.26f, 0.34f), (0.36f, 0.2f)],
        Rotation = [(0, 0), (0.36f, 72 * way, Ease.Linear)],
    };

    private static ClipTrack Twinkle() => new(Fuse)
    {
        Period = 1.6f,
        Pictures = [(0, "fx_spark")],
        Scale = [(0, 0.6f), (0.2f, 1.1f), (0.4f, 0.5f), (0.7f, 1), (0.9f, 0.6f), (1.2f, 1.2f), (1.6f, 0.6f)],
        Rotation = [(0, 0), (1.6f, 180, Ease.Linear)],
    };

    /// <summary>The colours of a rainbow rotate, while the light on the glass stands still.</summary>
    private static ClipTrack Turn() => new(Wheel)
    {
        Pictures = [(0, "part_rainbow_wheel")],
        Rotation = [(0, 0), (RestSeconds, -360, Ease.Linear)],
    };

    private static ClipTrack Rock() =>
        new(Body) { Period = 2, Rotation = [(0, 0), (0.5f, 5, Ease.OutSine), (1.5f, -5, Ease.InOutSine), (2, 0, Ease.InSine)] };

    /// <summary>A warm light on the tile distinguishes specials from other blocks.</summary>
    private static ClipTrack Shimmer() => new(Halo)
    {
        Period = ShineSeconds,
        Pictures = [(0, Ground)],
        Alpha = [(0, 0.7f), (0.6f, 1, Ease.InOutSine), (2, 0.7f, Ease.InOutSine)],
    };

    /// <summary>A special lights up in its own shape from time to time.</summary>
    private static ClipTrack Shine(string picture) => new(Gleam)
    {
        Period = ShineSeconds,
        Pictures = [(0, picture), (1.4f, "")],
        Alpha = [(0, 0), (0.6f, 0.5f, Ease.InOutSine), (1.4f, 0, Ease.InOutSine)],
    };
}
