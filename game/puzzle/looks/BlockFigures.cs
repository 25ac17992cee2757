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
            new Clip("POP", 0.3f) { new ClipTrack(Body) { Scale = [(0, 1), (0.08f, 1.15f), (0.2f, 0)] } },
            new Clip("MAKE", 0.3f) { new ClipTrack(Body) { Scale = [(0, 0.4f), (0.2f, 1.15f), (0.3f, 1)] } },
            new Clip("BOUNCE", 0.2f)
            {
                new ClipTrack(Body)
                {
                    ScaleX = [(0, 1), (0.06f, 1.12f), (0.13f, 0.96f), (0.2f, 1)],
                    ScaleY = [(0, 1), (0.06f, 0.88f), (0.13f, 1.05f), (0.2f, 1)],
                },
            },
            new Clip("HINT", 3)
            {
                new ClipTrack(Body) { Rotation = [(0, 0), (0.12f, 6), (0.36f, -6), (0.6f, 6), (0.84f, -6), (0.96f, 0), (3, 0)] },
            },
            new Clip("WILD", 0.4f) { new ClipTrack(Body) { Scale = [(0, 1), (0.2f, 1.1f), (0.4f, 1)] } },
            new Clip("SPECIALMATCH", 0.3f) { new ClipTrack(Body) { Scale = [(0, 1), (0.1f, 1.1f), (0.3f, 0.7f)] } },
        ],
    };
}
