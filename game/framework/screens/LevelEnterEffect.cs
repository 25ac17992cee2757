using System.Globalization;
using Gildbrook.Game.Framework.Animation;

namespace Gildbrook.Game.Framework.Screens;

/// <summary>Two doors that close over the lobby, show the number of the level and open on the level.</summary>
internal sealed class LevelEnterEffect : Box
{
    private const string Enter = "ENTER";
    private const string LeftWing = "left";
    private const string RightWing = "right";

    /// <summary>Seconds until the doors are open again.</summary>
    public const float Length = 1.75f;

    /// <summary>Seconds until the doors are closed. The scene behind them can change then.</summary>
    public const float Shut = 0.4f;
    private const float Open = 1.2f;

    /// <summary>Distance from the middle of the screen to an open door, which is just outside.</summary>
    private const float OpenX = 1450;
    private const float ShutX = 480;
    private const float SignScale = 1.8f;
    private const float SignAppears = Shut - 0.05f;
    private const float SignGoes = Open - 0.15f;
    private const float SignGrowSeconds = 0.3f;
    private const float SignShrinkSeconds = 0.2f;

    private static readonly Key[] _way = [(0, 0), (Shut, 1, Ease.OutCubic), (Open, 1), (Length, 0, Ease.InCubic)];

    private readonly Figure _door;
    private readonly Label _number;
    private readonly Box _numberBox;

    private LevelEnterEffect(string name, string wing, string sign, Color numberEdge)
        : base(name, isShown: false)
    {
        _door = new Figure(MakeDoor(name, wing, sign));
        _number = new Label("", 60 * SignScale, outline: numberEdge);
        _numberBox = new Box("Number", at: (0, -34 * SignScale), size: (300, 140)) { _number };
        Add(_door);
        Add(Callback);
        Add(_numberBox);
    }

    public AnimationEventCallback Callback { get; } = new();

    public static LevelEnterEffect MakeNormal() => new("FX_Intro", "door_wing", "level_normal", Color.Hex("#8A4A20"));

    public static LevelEnterEffect MakeHard() => new("FX_Intro_hard", "door_wing_hard", "level_hard", Color.Hex("#5E0E20"));

    public void Play(int level)
    {
        _number.Text = level.ToString(CultureInfo.InvariantCulture);
        _numberBox.StopTweens();
        _numberBox.Pop(SignGrowSeconds).Delay(SignAppears);
        _numberBox.TweenScale(0, SignShrinkSeconds).Delay(SignGoes).Ease(Ease.InBack);
        IsShown = true;
        App.Current.Sound.Play(SoundNames.SFX_LEVEL_ENTER);
        _door.Play(Enter);
    }

    public static FigurePart[] MakeWings(string wing) =>
    [
        new FigurePart(LeftWing, wing) { Position = new Vector2(-OpenX, 0) },
        new FigurePart(RightWing, wing) { Position = new Vector2(OpenX, 0), Scale = new Vector2(-1, 1) },
    ];

    /// <param name="side">-1 for the left door, 1 for the right one.</param>
    /// <param name="way">0 is open, 1 is closed.</param>
    public static ClipTrack Slide(int side, Key[] way) =>
        new(side < 0 ? LeftWing : RightWing) { X = [.. way.Select(key => key with { Value = key.Value * (ShutX - OpenX) * side })] };

    private static FigureDesign MakeDoor(string name, string wing, string sign) => new(name)
    {
        Parts = [.. MakeWings(wing), new FigurePart("sign", sign) { Scale = new Vector2(SignScale) }],
        Clips =
        [
            new Clip(Enter, Length)
            {
                Slide(-1, _way),
                Slide(1, _way),
                new ClipTrack("sign")
                {
                    Scale =
                    [
                        (0, 0),
                        (SignAppears, 0),
                        (SignAppears + SignGrowSeconds, 1, Ease.OutBack),
                        (SignGoes, 1),
                        (SignGoes + SignShrinkSeconds, 0, Ease.InBack),
                    ],
                },
            },
        ],
    };
}
