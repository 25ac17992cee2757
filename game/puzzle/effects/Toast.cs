using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Puzzle.Effects;

/// <summary>A word on a ribbon that pops up over the board, stays a moment and rises away. One that comes later pushes it up.</summary>
public sealed class Toast : SceneObject
{
    /// <summary>Seconds that it is to be seen.</summary>
    public const float Length = LeaveDelay + LeaveTime;

    private const int Order = 3;
    private const float AppearTime = 0.3f;
    private const float LeaveDelay = 0.9f;
    private const float LeaveTime = 0.3f;
    private const float Rise = 140;
    private const float FullScale = 1.35f;
    private const float Spacing = 230;

    private static readonly ParticleDesign _stars = new("fx_star", "fx_spark")
    {
        Burst = 16,
        Life = (0.6f, 1),
        Area = new Vector2(620, 60),
        Speed = (700, 1300),
        Drag = 3,
        Gravity = 900,
        Rotation = (0, 360),
        Spin = (-300, 300),
        Size = (0.9f, 1.6f),
        SizeOverLife = [(0, 0.5f), (0.1f, 1), (0.7f, 0.9f), (1, 0)],
    };

    private readonly Box _place = new("Place");
    private readonly Box _ribbon;
    private readonly Fade _fade = new();

    public Toast(string text, string ribbon)
        : base("Toast")
    {
        var label = new Label(text, 64, Color.White, new Color(0.36f, 0.16f, 0.06f)) { SmallestSize = 30 };
        _ribbon = new Box("Ribbon", size: (640, 220))
        {
            new Image(ribbon) { TakesPointer = false, KeepsShape = true },
            _fade,
            new Box("Text", size: (390, 90)) { label },
        };
        _place.Add(_ribbon);
        Add(new Canvas("Canvas", Order)
        {
            new Box("Stars", size: (0, 0)) { new Particles(_stars) },
            _place,
        });
    }

    public void MakeRoom() => _place.TweenAt(_place.At + new Vector2(0, Spacing), 0.2f);

    public void Play(Action onEnd)
    {
        _ribbon.LocalScale = new Vector3(0.6f, 0.6f, 1);
        _ribbon.TweenScale(FullScale, AppearTime).Ease(Ease.OutBack);
        _ribbon.TweenLocalY(_ribbon.LocalPosition.Y + Rise, LeaveTime).Ease(Ease.InQuad).Delay(LeaveDelay);
        _fade.TweenAlpha(0, LeaveTime).Delay(LeaveDelay).OnEnd(() =>
        {
            onEnd();
            Destroy();
        });
    }
}
