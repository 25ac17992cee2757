namespace Gildbrook.Game.Puzzle.Looks;

internal static class MarkFigures
{
    private const string Body = "body";

    public static readonly FigureDesign Selector = new("SELECTOR")
    {
        Parts = [new FigurePart(Body, "mark_select")],
        Clips = [new Clip("IDLE", 0.8f) { new ClipTrack(Body) { Scale = [(0, 1), (0.4f, 1.05f), (0.8f, 1)] } }],
    };
}
