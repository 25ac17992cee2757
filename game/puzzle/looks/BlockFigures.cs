namespace Gildbrook.Game.Puzzle.Looks;

internal static class BlockFigures
{
    private const string Body = "body";
    private const string Gleam = "gleam";
    private const string Spark = "spark";

    public static readonly FigureDesign Normal = new("NORMAL_SKEL")
    {
        Parts =
        [
            new FigurePart(Body, "block_red"),
            new FigurePart(Gleam) { IsGlow = true },
            new FigurePart(Spark) { Position = new Vector2(-24, 26) },
        ],
        Skins = BlockColors.Skins.ToDictionary(
            static skin => skin,
            static skin => (IReadOnlyDictionary<string, string>)new Dictionary<string, string> { [Body] = skin }),
        Clips =
        [
            new Clip("IDLE", 1),
            // The block disappears before its chips do and before new blocks fall, since the cell is free after 0.2 s.
            new Clip("POP", 0.3f)
            {
                new ClipTrack(Body)
                {
                    Scale = [(0, 1), (0.05f, 1.2f), (0.18f, 0.2f, Ease.InQuad)],
                    Alpha = [(0, 1), (0.12f, 1), (0.18f, 0)],
                },
            },
            // Invisible for as long as the pop, since the piece that flies to the goal is shown instead.
            new Clip("COLLECT", 0.3f) { new ClipTrack(Body) { Alpha = [(0, 0)] } },
            new Clip("MAKE", 0.3f) { Motions.Appear(Body) },
            new Clip("BOUNCE", 0.2f) { Motions.Land(Body) },
            new Clip("HINT", 2.2f)
            {
                Motions.Hop(Body),
                Motions.Gleam(Gleam),
                new ClipTrack(Spark)
                {
                    Pictures = [(0.7f, "fx_spark"), (1.2f, "")],
                    Scale = [(0.7f, 0), (0.88f, 1), (1.2f, 0, Ease.InQuad)],
                    Rotation = [(0.7f, 0), (1.2f, 90)],
                },
            },
            new Clip("WILD", 0.4f)
            {
                new ClipTrack(Body)
                {
                    Scale = [(0, 1.04f), (0.2f, 1.12f, Ease.InOutSine), (0.4f, 1.04f, Ease.InOutSine)],
                    Rotation = [(0, 0), (0.1f, 4), (0.3f, -4, Ease.InOutSine), (0.4f, 0)],
                },
            },
            new Clip("SPECIALMATCH", 0.3f) { new ClipTrack(Body) { Scale = [(0, 1), (0.08f, 1.15f), (0.3f, 0.6f, Ease.InQuad)] } },
        ],
    };
}
