namespace Gildbrook.Game.Puzzle.Looks;

internal static class BlockFigures
{
    private const string Body = "body";

    private static readonly string[] _colors = ["block_red", "block_yellow", "block_green", "block_magenta", "block_navy", "block_blue"];

    public static readonly FigureDesign Normal = new("NORMAL_SKEL")
    {
        Parts = [new FigurePart(Body, "block_red")],
        Skins = _colors.ToDictionary(
            static color => color,
            static color => (IReadOnlyDictionary<string, string>)new Dictionary<string, string> { [Body] = color }),
        Clips =
        [
            new Clip("IDLE", 1),
            new Clip("POP", 0.3f) { new ClipTrack(Body) { Scale = [(0, 1), (0.08f, 1.18f), (0.2f, 0, Ease.InQuad)] } },
            new Clip("MAKE", 0.3f) { Motions.Appear(Body) },
            new Clip("BOUNCE", 0.2f) { Motions.Land(Body) },
            new Clip("HINT", 3)
            {
                new ClipTrack(Body)
                {
                    Rotation = [(0, 0), (0.12f, 7), (0.36f, -7, Ease.InOutSine), (0.6f, 7, Ease.InOutSine), (0.84f, -7, Ease.InOutSine), (0.96f, 0)],
                    Scale = [(0, 1), (0.12f, 1.08f), (0.84f, 1.08f), (1, 1)],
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
