namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>
/// Figures of obstacles and covers that lose a stage with each hit. The names of their clips contain the remaining
/// health. Where there is no picture for a health, the highest one is used. Each material reacts to a hit in its own
/// way.
/// </summary>
internal static class StagedFigures
{
    /// <summary>Max health, since levels store it as one digit.</summary>
    public const int MaxHealth = 9;

    private const string Body = "body";
    private const string Light = "light";

    /// <summary>Seconds after which the next stage appears behind the flash of the hit.</summary>
    private const float HitTime = 0.05f;

    /// <summary>Scale of collected pieces. Flights enlarge them, and they should not hide the neighbouring cells.</summary>
    private const float PrizeSize = 0.75f;

    private static readonly Key[] _wobble = [(0, 0), (0.06f, 0.2f), (0.16f, -0.13f), (0.26f, 0.08f), (0.35f, -0.04f), (0.45f, 0)];
    private static readonly Key[] _cushion =
    [
        (0, 0),
        (0.07f, 0.24f),
        (0.2f, -0.08f, Ease.InOutSine),
        (0.32f, 0.03f, Ease.InOutSine),
        (0.4f, 0),
    ];

    private static readonly (string Part, string Picture, float X, float Y)[] _shards =
    [
        ("shard1", "part_shard_1", -60, 50),
        ("shard2", "part_shard_2", 60, 55),
        ("shard3", "part_shard_2", -55, -50),
        ("shard4", "part_shard_1", 65, -45),
        ("shard5", "part_shard_2", 5, 10),
    ];

    public static IEnumerable<FigureDesign> All =>
    [
        Design("JELLY",
        [
            .. Stages("JELLYRINGIDLE", "JELLYRINGPOP", "obstacle_jellybox", 5, Wobble),
            .. Stages("JELLYIDLE", "JELLYPOP", "obstacle_slime", 5, Wobble),
            new Clip("JELLYGOAL", 0.6f)
            {
                Motions.Squash(
                    Body,
                    Motions.Show("part_bear"),
                    [(0, 0.25f), (0.12f, -0.2f), (0.24f, 0.1f), (0.36f, -0.05f), (0.48f, 0)],
                    PrizeSize),
            },
        ]),
        Design("WOODBOX",
        [
            .. Stages("WOODBOXIDLE", "WOODBOXPOP", "obstacle_woodbox", 5, Knock),
            // As broken as it was. The picture of the goal is a new box.
            GoalIcons.MakeFlight("WOODBOXGOAL", Body, Motions.Show("obstacle_woodbox_1")),
        ]),
        Design("CUSION", [.. Stages("CUSIONIDLE", "CUSIONPOP", "obstacle_shield", 5, Sink)]),
        Design("ICE",
        [
            .. Stages("ICEIDLE", "ICEPOP", "obstacle_ice", 5, Crack),
            .. Enumerable.Range(1, MaxHealth).Select(static health => new Clip($"ICEBOUNCE_{health}", 0.2f)
            {
                Motions.Land(Body, $"obstacle_ice_{Math.Min(health, 5)}"),
            }),
        ]),
        Design(
            "ROPE",
            [
                .. Stages("ROPEIDLE", "ROPEPOP", "obstacle_jail", 3, Tighten),
                new Clip("ROPEBOUNCE", 0.2f) { Motions.Land(Body) },
            ],
            SkinsByHealth("obstacle_jail", 3)),
        Design("BIGPLATE",
        [
            .. Stages("IDLE", "POP", "obstacle_plate", 7, Rattle).Select(WithShards),
            new Clip("GOAL", 0.6f)
            {
                new ClipTrack(Body)
                {
                    Pictures = [(0, "part_cake")], Scale = [(0, 0.45f), (0.2f, 0.85f), (0.35f, 0.8f)],
                    Rotation = [(0, 0), (0.15f, 12), (0.35f, -10, Ease.InOutSine), (0.6f, 0, Ease.InOutSine)],
                },
            },
        ]),
    ];

    /// <summary>Returns a skin for each health, for clips that are the same for all of them.</summary>
    /// <param name="pictures">Number of pictures.</param>
    public static Dictionary<string, IReadOnlyDictionary<string, string>> SkinsByHealth(string picture, int pictures) =>
        Enumerable.Range(1, MaxHealth).ToDictionary(
            static health => $"{health}",
            IReadOnlyDictionary<string, string> (health) => new Dictionary<string, string>
            {
                [Body] = $"{picture}_{Math.Min(health, pictures)}",
            });

    private static FigureDesign Design(
        string name,
        IReadOnlyList<Clip> clips,
        Dictionary<string, IReadOnlyDictionary<string, string>>? skins = null) => new(name)
        {
            Parts =
        [
            new FigurePart(Body),
            new FigurePart(Light) { IsGlow = true },
            .. _shards.Select(static shard => new FigurePart(shard.Part)),
        ],
            Clips = clips,
            Skins = skins ?? [],
        };

    /// <summary>Adds flying shards to the last hit on a plate.</summary>
    private static Clip WithShards(Clip clip)
    {
        if (clip.Name != "POP_1")
            return clip;

        var broken = new Clip(clip.Name, 0.5f);
        foreach (ClipTrack track in clip.Tracks)
            broken.Add(track);
        foreach ((string part, string picture, float x, float y) in _shards)
        {
            broken.Add(new ClipTrack(part)
            {
                Pictures = [(0.05f, picture)],
                X = [(0.05f, x * 0.4f), (0.5f, x * 1.6f)],
                Y = [(0.05f, y * 0.4f), (0.2f, (y * 0.8f) + 40), (0.5f, y - 90, Ease.InQuad)],
                Rotation = [(0.05f, 0), (0.5f, x * 4, Ease.Linear)],
                Scale = [(0.05f, 0.9f), (0.35f, 1), (0.5f, 0, Ease.InQuad)],
            });
        }

        return broken;
    }

    /// <summary>Returns an idle clip and a hit clip for each health. The last hit makes the piece disappear.</summary>
    private static IEnumerable<Clip> Stages(string idle, string pop, string picture, int pictures, Func<PictureKey[], ClipTrack> hit)
    {
        for (int health = 1; health <= MaxHealth; health++)
        {
            string now = $"{picture}_{Math.Min(health, pictures)}";
            string next = $"{picture}_{Math.Clamp(health - 1, 1, pictures)}";
            yield return new Clip($"{idle}_{health}", 1) { new ClipTrack(Body) { Pictures = [(0, now)] } };
            ClipTrack piece = health == 1 ? Motions.Burst(Body, now) : hit([(0, now), (HitTime, next)]);
            yield return new Clip($"{pop}_{health}", health == 1 ? 0.25f : 0.45f) { piece, Motions.Flash(Light, now, piece) };
        }
    }

    private static ClipTrack Wobble(PictureKey[] pictures) => Motions.Squash(Body, pictures, _wobble);

    private static ClipTrack Sink(PictureKey[] pictures) => Motions.Squash(Body, pictures, _cushion);

    private static ClipTrack Knock(PictureKey[] pictures) => new(Body)
    {
        Pictures = pictures,
        X = [(0, 0), (0.04f, 6), (0.11f, -5), (0.18f, 3), (0.26f, 0)],
        Rotation = [(0, 0), (0.04f, -5), (0.11f, 4), (0.18f, -2), (0.26f, 0)],
        Scale = [(0, 1), (0.04f, 0.94f), (0.11f, 1.05f), (0.22f, 1)],
    };

    /// <summary>A short hard shake, since ice doesn't bend.</summary>
    private static ClipTrack Crack(PictureKey[] pictures) => new(Body)
    {
        Pictures = pictures,
        X = [(0, 0), (0.03f, 3), (0.07f, -3), (0.11f, 2), (0.14f, 0)],
        Scale = [(0, 1), (0.04f, 1.06f), (0.14f, 1)],
    };

    private static ClipTrack Tighten(PictureKey[] pictures) => new(Body)
    {
        Pictures = pictures,
        Scale = [(0, 1), (0.07f, 0.88f), (0.17f, 1.1f), (0.26f, 0.97f), (0.34f, 1)],
    };

    private static ClipTrack Rattle(PictureKey[] pictures) => new(Body)
    {
        Pictures = pictures,
        Y = [(0, 0), (0.05f, -4), (0.12f, 3), (0.2f, 0)],
        Rotation = [(0, 0), (0.05f, 2), (0.12f, -2), (0.2f, 1), (0.28f, 0)],
        Scale = [(0, 1), (0.05f, 0.97f), (0.14f, 1.02f), (0.25f, 1)],
    };
}
