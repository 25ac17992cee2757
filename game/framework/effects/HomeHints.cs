using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Framework.Effects;

/// <summary>Pointers that show what to do next. Their tip is at the object's position.</summary>
internal static class HomeHints
{
    private const string Loop = "LOOP";

    private static readonly FigureDesign _finger = new("FX_TutoFinger")
    {
        Parts =
        [
            new FigurePart("ring", "fx_ring") { IsGlow = true },
            new FigurePart("hand", "tuto_hand") { Position = new Vector2(46, -78), Pivot = new Vector2(-46, 78) },
        ],
        Clips =
        [
            new Clip(Loop, 1.2f)
            {
                new ClipTrack("hand") { Scale = [(0, 1.12f), (0.35f, 0.94f, Ease.InQuad), (0.5f, 0.94f), (0.9f, 1.12f)] },
                new ClipTrack("ring") { Scale = [(0.35f, 0.2f), (0.9f, 1.5f)], Alpha = [(0.34f, 0), (0.35f, 1), (0.9f, 0, Ease.Linear)] },
            },
        ],
    };

    private static readonly FigureDesign _arrow = new("FX_TutoArrow")
    {
        Parts = [new FigurePart("arrow", "tuto_arrow") { Position = new Vector2(0, 42) }],
        Clips = [new Clip(Loop, 0.9f) { new ClipTrack("arrow") { Y = [(0, 0), (0.45f, 26), (0.9f, 0, Ease.InQuad)] } }],
    };

    private static readonly FigureDesign _select = new("FX_SlotIconSelect")
    {
        Parts =
        [
            new FigurePart("rays", "fx_rays") { Scale = new Vector2(1.6f), Alpha = 0.6f, IsGlow = true },
            new FigurePart("ring", "fx_ring") { Scale = new Vector2(1.4f), IsGlow = true },
        ],
        Clips =
        [
            new Clip(Loop, 4)
            {
                new ClipTrack("rays") { Rotation = [(0, 0), (4, 360, Ease.Linear)] },
                new ClipTrack("ring")
                {
                    Scale = [(0, 1), (1, 1.1f, Ease.InOutQuad), (2, 1, Ease.InOutQuad), (3, 1.1f, Ease.InOutQuad), (4, 1, Ease.InOutQuad)],
                },
            },
        ],
    };

    public static Template MakeFinger() => Make(_finger);

    public static Template MakeArrow() => Make(_arrow);

    public static Template MakeSlotIconSelect() => Make(_select);

    private static Template Make(FigureDesign design) =>
        new(design.Name, () => new SceneObject(design.Name) { new Figure(design), new PlaysAlways(Loop) });

    /// <summary>Loops a clip of its object's figure while the object is shown.</summary>
    private sealed class PlaysAlways(string clip) : Component
    {
        protected override void OnEnabled() => Object.Get<Figure>()!.Play(clip, loops: true);
    }
}
