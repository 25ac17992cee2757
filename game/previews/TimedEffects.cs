using Gildbrook.Game.Framework.Effects;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Previews;

/// <summary>One figure with three effects. A star appears when the time of an effect is over.</summary>
internal static class TimedEffects
{
    private static readonly FigureDesign _gift = new("Gift")
    {
        Parts = [new FigurePart("rays"), new FigurePart("gift", "icon_gift")
        {
            Position = new Vector2(0, -64),
            Scale = new Vector2(1.8f),
            Pivot = new Vector2(0, -80),
        }],
        Clips =
        [
            new Clip("FX_Shine", 1.4f)
            {
                new ClipTrack("rays")
                {
                    Pictures = [(0, "fx_rays")], Alpha = [(0, 0), (0.3f, 1), (1, 1), (1.4f, 0)], Scale = [(0, 1), (0.4f, 2.4f), (1.4f, 2)],
                    Rotation = [(0, 0), (1.4f, 90, Ease.Linear)], Tint = [(0, EffectParts.Gold)],
                },
                new ClipTrack("gift") { Scale = [(0, 1), (0.3f, 1.15f, Ease.OutBack), (1.1f, 1.15f), (1.4f, 1)] },
            },
            new Clip("FX_Shake", 0.9f)
            {
                new ClipTrack("gift")
                {
                    Rotation =
                    [
                        (0, 0),
                        (0.1f, 9),
                        (0.25f, -9, Ease.InOutSine),
                        (0.4f, 7, Ease.InOutSine),
                        (0.55f, -6, Ease.InOutSine),
                        (0.7f, 3, Ease.InOutSine),
                        (0.9f, 0),
                    ],
                },
            },
            new Clip("FX_Hop", 0.8f)
            {
                new ClipTrack("gift")
                {
                    Y = [(0.1f, 0), (0.35f, 90), (0.6f, 0, Ease.InQuad)],
                    ScaleY = [(0, 1), (0.1f, 0.85f), (0.2f, 1.1f), (0.6f, 1), (0.66f, 0.85f), (0.8f, 1)],
                },
            },
        ],
    };

    public static EffectWall Make() => new(columns: 3, height: 960, roundSeconds: 2.4f,
    [
        MakeCell("Shine", float.PositiveInfinity, "as long as its clip"),
        MakeCell("Shake", 0.3f, "its time ends before its clip"),
        MakeCell("Hop", 5, "no longer than its clip"),
    ]);

    private static EffectCell MakeCell(string trigger, float endTime, string text)
    {
        var effector = new EffectorByTimer(new Dictionary<string, float> { [trigger] = endTime });
        return new EffectCell($"{trigger}: {text}", (place, round) =>
        {
            if (round == 0)
                place.Add(new SceneObject("Gift") { new Figure(_gift), effector });
            effector.Play(trigger, () => place.Burst(EffectParts.Stars(18, 700)));
        });
    }
}
