namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>A painted crate of a group. It loses its straps one by one, then opens, and a bird flies away.</summary>
internal static class CrateFigure
{
    private const string Body = "body";
    private const string Open = "open";
    private const string Straps = "straps";
    private const string LostStrap = "lost strap";
    private const string Bird = "bird";
    private const int Groups = 6;
    private const int HealthWithAllStraps = 5;

    /// <summary>Where the straps of a crate are, in the order in which they are added with higher health.</summary>
    private static readonly (float X, float Y, float Rotation)[] _straps = [(0, -28, 0), (0, 30, 0), (-31, 1, 90), (31, 1, 90)];

    public static readonly FigureDesign Design = new("GAMCHO")
    {
        Parts = [new FigurePart(Open), new FigurePart(Body), new FigurePart(Straps), new FigurePart(LostStrap), new FigurePart(Bird)],
        Skins = Enumerable.Range(1, Groups).Select(PictureOf).ToDictionary(static picture => picture, SkinOf),
        Clips = [.. Enumerable.Range(1, StagedFigures.MaxHealth).SelectMany(static health => ClipsOf(health)), Opening("RELEASE")],
    };

    /// <summary>
    /// Returns the picture of a group's crates, which is also the name of their skin. Groups without their own picture use
    /// the last one.
    /// </summary>
    public static string PictureOf(int group) => $"obstacle_group_{Math.Clamp(group, 1, Groups)}";

    private static IReadOnlyDictionary<string, string> SkinOf(string picture) => new Dictionary<string, string>
    {
        [Body] = picture,
        [Open] = $"{picture}_open",
    };

    private static IEnumerable<Clip> ClipsOf(int health)
    {
        string now = StrapsOf(health);
        yield return new Clip($"IDLE_{health}", 1) { Closed(), new ClipTrack(Straps) { Pictures = [(0, now)] } };
        yield return health == 1 ? Opening("POP_1") : new Clip($"POP_{health}", 0.35f)
        {
            Closed(),
            Jolt(Body, []),
            Jolt(Straps, [(0, StrapsOf(health - 1))]),
            Lose(health),
        };
    }

    /// <summary>The strap of this health flies off, the others stay on the crate.</summary>
    private static ClipTrack Lose(int health)
    {
        // Crates with more health look as if they had the most straps, so they lose none.
        if (health > HealthWithAllStraps)
            return new ClipTrack(LostStrap) { Pictures = [(0, "")] };

        (float x, float y, float rotation) = _straps[health - 2];
        return new ClipTrack(LostStrap)
        {
            Pictures = [(0, "part_strap")],
            X = [(0, x), (0.3f, x * 1.9f)],
            Y = [(0, y), (0.3f, y * 1.9f)],
            Rotation = [(0, rotation), (0.3f, rotation + 28)],
            Scale = [(0, 1), (0.06f, 1.1f), (0.3f, 0.9f)],
            Alpha = [(0, 1), (0.14f, 1), (0.3f, 0)],
        };
    }

    private static string StrapsOf(int health) => health > 1 ? $"obstacle_group_strap_{Math.Min(health, HealthWithAllStraps)}" : "";

    private static ClipTrack Closed() => new(Open) { Alpha = [(0, 0)] };

    private static ClipTrack Jolt(string part, PictureKey[] pictures) => new(part)
    {
        Pictures = pictures,
        X = [(0, 0), (0.04f, 6), (0.11f, -5), (0.18f, 3), (0.26f, 0)],
        Rotation = [(0, 0), (0.04f, -4), (0.11f, 3), (0.18f, -2), (0.26f, 0)],
        Scale = [(0, 1), (0.04f, 0.95f), (0.12f, 1.04f), (0.24f, 1)],
    };

    private static Clip Opening(string name) => new(name, 0.4f)
    {
        new ClipTrack(Body) { Scale = [(0, 1), (0.06f, 0.92f)], Alpha = [(0, 1), (0.06f, 1), (0.07f, 0)] },
        new ClipTrack(Open)
        {
            Scale = [(0, 0.92f), (0.06f, 0.92f), (0.14f, 1.14f), (0.24f, 1), (0.4f, 0.4f, Ease.InQuad)],
            Alpha = [(0, 0), (0.05f, 0), (0.06f, 1), (0.3f, 1), (0.4f, 0)],
        },
        new ClipTrack(Bird)
        {
            Pictures = [(0.06f, "part_bird")],
            X = [(0.06f, 0), (0.4f, -25, Ease.InOutSine)],
            Y = [(0.06f, -5), (0.4f, 105)],
            Scale = [(0.06f, 0.3f), (0.2f, 0.9f), (0.4f, 0.8f)],
            Rotation = [(0.06f, 10), (0.2f, -10, Ease.InOutSine), (0.4f, 8, Ease.InOutSine)],
            Alpha = [(0, 1), (0.3f, 1), (0.4f, 0)],
        },
    };
}
