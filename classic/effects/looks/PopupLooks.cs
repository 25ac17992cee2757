using Gildbrook.Game.Puzzle.Looks;
using static Gildbrook.Classic.Effects.Looks.Recipe;
using static Gildbrook.Game.Puzzle.Looks.EffectParts;

namespace Gildbrook.Classic.Effects.Looks;

/// <summary>What moves on the screens before and after a level.</summary>
internal static class PopupLooks
{
    private const int Medals = 5;

    /// <summary>Stamped onto its block.</summary>
    public static EffectDesign Ticket(EffectWords words) => Make(
        0.5f,
        [
            new("Valentain_b") { Scale = [(0, 2.2f), (0.16f, 0.85f, Ease.InQuad), (0.28f, 1)], Rotation = [(0, -25), (0.16f, 0, Ease.InQuad)], Alpha = [(0, 0.3f), (0.16f, 1)] },
            Ring(Gold, 0.7f, 1.7f, 0.25f).At(0.16f),
        ],
        Sparks(8, 420, delay: 0.16f));

    /// <summary>A banner slides in with as many lit medals as its number.</summary>
    public static EffectDesign League(EffectWords words)
    {
        const float Seconds = 2.5f;
        Key[] slide = [(0, -1100), (0.35f, 0), (2.1f, 0), (Seconds, 1100, Ease.InQuad)];
        MovingPicture Medal(int number)
        {
            bool isLit = number < words.Number;
            return new("icon_medal")
            {
                Position = new Vector2((number - ((Medals - 1) / 2f)) * 96, 0),
                X = slide,
                Tint = isLit ? Color.White : Color.Hex("#6E5A4C"),
                Scale = isLit ? [(0, 0.85f), (0.4f + (number * 0.12f), 0.85f), (0.5f + (number * 0.12f), 1.25f), (0.65f + (number * 0.12f), 1)] : [(0, 0.8f)],
            };
        }

        return Make(
            Seconds,
            [new("panel_ribbon") { X = slide, ScaleX = [(0, 4.6f)], ScaleY = [(0, 2)] }, .. Enumerable.Range(0, Medals).Select(Medal)],
            Stars(12, 700) with { Delay = 0.5f });
    }

    public static EffectDesign EmptyPig(EffectWords words) => Pig("piggy_1", "piggy_1", 1);

    public static EffectDesign FillingPig(EffectWords words) => Pig("piggy_1", "piggy_2", 1.06f);

    public static EffectDesign NearlyFullPig(EffectWords words) => Pig("piggy_2", "piggy_3", 1.12f);

    public static EffectDesign FullPig(EffectWords words) => Pig("piggy_3", "piggy_3", 1.18f);

    public static EffectDesign RosalindLeaves(EffectWords words) => HostLeaves("character_rosalind_happy");

    public static EffectDesign BarnabyLeaves(EffectWords words) => HostLeaves("character_barnaby_happy");

    public static EffectDesign TitleShrinks(EffectWords words) => Make(0.6f, [new("title_plate") { Scale = [(0, 1), (0.12f, 1.06f), (0.5f, 0, Ease.InQuad)] }]);

    public static EffectDesign LightFades(EffectWords words) => Make(0.6f, [new("rays") { Rotation = [(0, 0), (0.6f, 20, Ease.Linear)], Alpha = [(0, 1), (0.6f, 0, Ease.Linear)] }]);

    /// <summary>Jewels fall in and it grows rounder.</summary>
    private static EffectDesign Pig(string before, string after, float roundness)
    {
        const float Seconds = 2;
        MovingPicture Jewel(int number) => new MovingPicture("icon_jewel")
        {
            Y = [(0, 260), (0.3f, 50, Ease.InQuad)],
            X = [(0, (number - 2) * 18), (0.3f, 0)],
            Scale = [(0, 0.6f), (0.3f, 0.35f)],
        }.At(number * 0.25f).Until((number * 0.25f) + 0.3f);
        return Make(
            Seconds,
            [
                .. Enumerable.Range(0, 5).Select(Jewel),
                new(before)
                {
                    Pictures = [(0, before), (0.8f, after)],
                    ScaleX = [(0, 1), (0.3f, 1.05f), (0.55f, 1.02f), (0.8f, 1.08f), (1.3f, roundness + 0.05f), (1.6f, roundness)],
                    ScaleY = [(0, 1), (0.3f, 0.95f), (0.45f, 1.02f), (0.55f, 0.95f), (0.8f, 0.96f), (1.3f, 1.06f), (1.6f, 1)],
                },
            ],
            Sparks(10, 460, delay: 0.8f));
    }

    private static EffectDesign HostLeaves(string host) => Make(
        0.9f,
        [new(host) { Pivot = new Vector2(0, -450), Rotation = [(0, 0), (0.12f, 3), (0.26f, -3, Ease.InOutQuad), (0.4f, 0)], Y = [(0, 0), (0.35f, 0), (0.9f, -950, Ease.InQuad)] }]);
}
