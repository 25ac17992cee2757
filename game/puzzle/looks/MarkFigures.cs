/*
 * Holds two figures with one part each, a spinning coin and a pulsing selection mark, both created
 * once and shared.
 */
namespace Gildbrook.Game.Puzzle.Looks;

internal static class MarkFigures
{
    private const string Body = "body";

    /// <summary>A coin that flies to the level's counter.</summary>
    public static readonly FigureDesign Coin = new("POPUP_COIN")
    {
        Parts = [new FigurePart(Body, "icon_coin")],
        Clips = [new Clip("SPIN", 1.3f)
        {
            new ClipTrack(Body)
            {
                // Two squeezes in each 0.4 s period look like one full turn, so the 1.3 s clip
                // shows three turns and a quarter.
                Period = 0.4f,
                ScaleX = [(0, 1), (0.1f, 0.1f, Ease.InSine), (0.2f, 1, Ease.OutSine), (0.3f, 0.1f, Ease.InSine), (0.4f, 1, Ease.OutSine)],
            },
        }],
    };

    public static readonly FigureDesign Selector = new("SELECTOR")
    {
        Parts = [new FigurePart(Body, "mark_select")],
        Clips = [new Clip("IDLE", 0.8f) { new ClipTrack(Body) { Scale = [(0, 1), (0.4f, 1.05f), (0.8f, 1)] } }],
    };
}
