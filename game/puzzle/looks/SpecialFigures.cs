namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>The special blocks, and the figures of their skills that share their template.</summary>
internal static class SpecialFigures
{
    private const string Body = "body";
    private const string Ring = "ring";

    /// <summary>Lines and bombs.</summary>
    public static readonly FigureDesign Bomb = new("BOMB_SKEL")
    {
        Parts = [new FigurePart(Body)],
        Clips =
        [
            .. ClipsOf("BOMB2", "VERTICAL", "special_line_v", Still()),
            .. ClipsOf("BOMB2", "HORIZONTAL", "special_line_h", Still()),
            .. ClipsOf("BOMB", "", "special_bomb", Breathe()),
            .. ClipsOf("BONUSBOMB", "", "special_bonusbomb", Breathe()),
            Pop("BOMB2POPVERTICAL", "special_line_v", 1.3f),
            Pop("BOMB2POPHORIZONTAL", "special_line_h", 1.3f),
            Pop("BOMBPOP", "special_bomb", 1.35f),
            Pop("BONUSBOMBPOP", "special_bonusbomb", 1.35f),
        ],
    };

    /// <summary>Rainbows, boomerangs, planes and their marks. No pop clips: their skills take over from the blocks.</summary>
    public static readonly FigureDesign Wild = new("WILD_SKEL")
    {
        Parts = [new FigurePart(Ring) { Alpha = 0 }, new FigurePart(Body)],
        Clips =
        [
            .. ClipsOf("WILD", "", "special_rainbow", Turn(8)),
            .. ClipsOf("PLANE", "", "special_boomerang", Rock()),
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
                    Scale = [(0, 1), (0.25f, 0.8f), (0.8f, 1.9f), (1, 0, Ease.InQuad)],
                    Rotation = [(0, 0), (1, -900, Ease.InQuad)],
                },
                new ClipTrack(Ring) { Pictures = [(0, "fx_rainbow_ring")], Scale = [(0, 0.4f), (0.8f, 1.6f), (1, 2.4f)], Alpha = [(0, 0), (0.2f, 1), (0.8f, 1), (1, 0)] },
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
            new Clip("PLANEMOVE", 0.3f) { new ClipTrack(Body) { Pictures = [(0, "special_plane")], Scale = [(0, 1.15f), (0.15f, 1.2f), (0.3f, 1.15f)] } },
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

    /// <summary>What every special does beside its pop; <paramref name="idle"/> is how it rests.</summary>
    private static Clip[] ClipsOf(string prefix, string suffix, string picture, (float Length, ClipTrack Track) idle) =>
    [
        new Clip($"{prefix}IDLE{suffix}", idle.Length) { With(idle.Track, picture) },
        new Clip($"{prefix}MAKE{suffix}", 0.3f) { new ClipTrack(Body) { Pictures = [(0, picture)], Scale = [(0, 0.4f), (0.2f, 1.15f), (0.3f, 1)] } },
        new Clip($"{prefix}HINT{suffix}", 1) { new ClipTrack(Body) { Pictures = [(0, picture)], Scale = [(0, 1), (0.15f, 1.12f), (0.35f, 0.97f), (0.5f, 1), (1, 1)] } },
        new Clip($"{prefix}WILD{suffix}", 0.4f)
        {
            new ClipTrack(Body) { Pictures = [(0, picture)], Scale = [(0, 1), (0.2f, 1.12f), (0.4f, 1)], Rotation = [(0, 0), (0.1f, 5), (0.3f, -5), (0.4f, 0)] },
        },
    ];

    private static Clip Pop(string name, string picture, float size) => new(name, 0.3f)
    {
        new ClipTrack(Body)
        {
            Pictures = [(0, picture)],
            Scale = [(0, 1), (0.12f, size), (0.3f, 0, Ease.InQuad)],
            Alpha = [(0, 1), (0.2f, 1), (0.3f, 0)],
        },
    };

    private static ClipTrack With(ClipTrack track, string picture) => new(track.Part)
    {
        Pictures = [(0, picture)],
        Rotation = track.Rotation,
        Scale = track.Scale,
    };

    private static (float, ClipTrack) Still() => (1, new ClipTrack(Body));

    private static (float, ClipTrack) Breathe() =>
        (1.6f, new ClipTrack(Body) { Scale = [(0, 1), (0.8f, 1.04f, Ease.InOutQuad), (1.6f, 1, Ease.InOutQuad)] });

    private static (float, ClipTrack) Turn(float length) => (length, new ClipTrack(Body) { Rotation = [(0, 0), (length, -360, Ease.Linear)] });

    private static (float, ClipTrack) Rock() =>
        (2, new ClipTrack(Body) { Rotation = [(0, 0), (0.5f, 5, Ease.OutSine), (1.5f, -5, Ease.InOutSine), (2, 0, Ease.InSine)] });
}
