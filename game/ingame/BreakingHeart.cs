using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>The animation for a lost life: the heart beats once more, breaks, and its halves fall.</summary>
public sealed class BreakingHeart : Box
{
    private const string Break = "BREAK";
    private const string Left = "left";
    private const string Right = "right";
    private const string Spark = "spark";
    private const float CrackTime = 0.45f;
    private const float PartTime = 0.75f;
    private const float Length = 1.55f;
    private const float PictureSize = 100;

    private static readonly FigureDesign _design = new("BREAKING_HEART")
    {
        Parts = [new FigurePart(Right, "part_heart_right"), new FigurePart(Left, "icon_heart"), new FigurePart(Spark) { IsGlow = true }],
        Clips =
        [
            new Clip(Break, Length)
            {
                Fall(Left, way: -1, [(0, "icon_heart"), (CrackTime, "part_heart_left")]),
                Fall(Right, way: 1, [(0, ""), (CrackTime, "part_heart_right")]),
                new ClipTrack(Spark)
                {
                    Pictures = [(CrackTime, "fx_flash"), (CrackTime + 0.2f, "")],
                    Scale = [(CrackTime, 0.5f), (CrackTime + 0.2f, 1.2f)],
                    Alpha = [(CrackTime, 0.9f), (CrackTime + 0.2f, 0)],
                },
            },
        ],
    };

    private readonly Figure _figure = new(_design);
    private readonly float _scale;

    public BreakingHeart((float X, float Y) at, float size)
        : base("Heart", at, (size, size))
    {
        _scale = size / PictureSize;
        var figure = new SceneObject("Figure") { _figure };
        figure.LocalScale = new Vector3(_scale, _scale, 1);
        Add(figure);
    }

    public void Play()
    {
        _figure.Play(Break, onEnd: _ => Hide());
        this.TweenNothing(CrackTime).OnEnd(static () => App.Current.Sound.Play(SoundNames.SFX_LOSE_LIFE));
    }

    private static ClipTrack Fall(string part, int way, PictureKey[] pictures) => new(part)
    {
        Pictures = pictures,
        Scale = [(0, 1), (0.12f, 1.16f), (0.3f, 1), (CrackTime, 1.22f), (CrackTime + 0.12f, 1)],
        X = [(CrackTime, 0), (CrackTime + 0.12f, 5 * way), (PartTime, 7 * way), (Length, 70 * way, Ease.Linear)],
        Y = [(PartTime, 0), (PartTime + 0.12f, 12), (Length, -440, Ease.InQuad)],
        Rotation = [(CrackTime, 0), (CrackTime + 0.12f, -7 * way), (PartTime, -10 * way), (Length, -60 * way, Ease.Linear)],
        Alpha = [(Length - 0.15f, 1), (Length, 0)],
    };
}
