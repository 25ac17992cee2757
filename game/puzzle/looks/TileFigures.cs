namespace Gildbrook.Game.Puzzle.Looks;

internal static class TileFigures
{
    private const string Body = "body";

    public static readonly FigureDesign Tile = new("TILE")
    {
        Parts = [new FigurePart(Body)],
        Clips =
        [
            new Clip("BGTILE1", 1) { new ClipTrack(Body) { Pictures = [(0, "tile_a")] } },
            new Clip("BGTILE2", 1) { new ClipTrack(Body) { Pictures = [(0, "tile_b")] } },
            new Clip("HIGHLIGHTTILE", 0.38f)
            {
                new ClipTrack(Body) { Pictures = [(0, "tile_glow")], Alpha = [(0, 0), (0.08f, 1), (0.38f, 0)] },
            },
        ],
    };

    public static readonly FigureDesign Pipe = new("PIPE")
    {
        Parts = [new FigurePart(Body)],
        Clips =
        [
            new Clip("PIPE_1", 1) { new ClipTrack(Body) { Pictures = [(0, "pipe_single")] } },
            new Clip("PIPE_UP", 1) { new ClipTrack(Body) { Pictures = [(0, "pipe_top")] } },
            new Clip("PIPE_JOINT", 1) { new ClipTrack(Body) { Pictures = [(0, "pipe_middle")] } },
            new Clip("PIPE_DOWN", 1) { new ClipTrack(Body) { Pictures = [(0, "pipe_bottom")] } },
        ],
    };

    public static readonly FigureDesign Outline = new("OUTLINE")
    {
        Parts = [new FigurePart(Body)],
        Clips =
        [
            new Clip("SIDE", 1) { new ClipTrack(Body) { Pictures = [(0, "frame_edge")] } },
            new Clip("OUTCORNER", 1) { new ClipTrack(Body) { Pictures = [(0, "frame_corner")] } },
            new Clip("INCORNER", 1) { new ClipTrack(Body) { Pictures = [(0, "frame_inner_corner")] } },
            new Clip("SHADOW", 1) { new ClipTrack(Body) { Pictures = [(0, "frame_shadow")] } },
        ],
    };
}
