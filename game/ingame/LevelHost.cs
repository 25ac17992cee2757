namespace Gildbrook.Game.Ingame;

/// <summary>Rosalind beside the board. She breathes, cheers when a move goes well, and worries when few moves are left.</summary>
public sealed class LevelHost : Box
{
    private const string Body = "body";
    private const float Width = 300;
    private const float Height = 411;
    private const float PictureWidth = 520;
    private const float PictureHeight = 812;

    /// <summary>Height of the part below the edge of the screen. It becomes visible when she hops.</summary>
    private const float Hidden = 100;
    private const float Place = 150;

    private static readonly FigureDesign _design = new("HOST")
    {
        Parts = [new FigurePart(Body, "host_ingame")
        {
            Position = new Vector2(0, (PictureHeight / 2) - Hidden),
            Pivot = new Vector2(0, -PictureHeight / 2),
        }],
        Clips =
        [
            new Clip("IDLE", 3.2f) { Breathe("host_ingame", sway: 0.5f) },
            new Clip("WORRY", 2.4f) { Breathe("host_worry", sway: 1.2f) },
            new Clip("CHEER", 1.5f)
            {
                new ClipTrack(Body)
                {
                    Pictures = [(0, "host_cheer")],
                    Y =
                    [
                        (0, 0),
                        (0.08f, -10),
                        (0.26f, 60),
                        (0.44f, 0, Ease.InQuad),
                        (0.52f, -8),
                        (0.68f, 36),
                        (0.84f, 0, Ease.InQuad),
                        (0.92f, -4),
                        (1, 0),
                    ],
                    ScaleX =
                    [
                        (0, 1),
                        (0.08f, 1.04f),
                        (0.26f, 0.97f),
                        (0.44f, 1),
                        (0.52f, 1.03f),
                        (0.68f, 0.98f),
                        (0.84f, 1),
                        (0.92f, 1.02f),
                        (1, 1),
                    ],
                    ScaleY =
                    [
                        (0, 1),
                        (0.08f, 0.95f),
                        (0.26f, 1.04f),
                        (0.44f, 1),
                        (0.52f, 0.96f),
                        (0.68f, 1.03f),
                        (0.84f, 1),
                        (0.92f, 0.98f),
                        (1, 1),
                    ],
                    Rotation = [(0, 0), (0.26f, 3), (0.68f, -3, Ease.InOutSine), (1, 0, Ease.InOutSine)],
                },
            },
        ],
    };

    private readonly Figure _figure = new(_design);

    public LevelHost()
        : base("Host", at: (Place, 0), size: (Width, Height), Anchor.BottomLeft, pivot: (0.5f, 0)) =>
        Add(new SceneObject("Figure") { _figure, new Starter(this) });

    public bool IsWorried
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (!_figure.IsPlayingOnce)
                Rest();
        }
    }

    public void Cheer() => _figure.Play("CHEER", onEnd: reason =>
    {
        if (reason == ClipEnd.Finished)
            Rest();
    });

    /// <summary>The level is won, so few moves no longer matter. A cheer that has begun goes on.</summary>
    public void Celebrate()
    {
        IsWorried = false;
        if (!_figure.IsPlayingOnce)
            Cheer();
    }

    /// <summary>Moves the host to her place or out of it. She leaves while a popup shows her large.</summary>
    public void Appear(bool isShown)
    {
        this.StopTweens();
        _figure.Object.Show();
        Tween way = TweenAt(new Vector2(Place, isShown ? 0 : -Height * 1.2f), 0.35f);
        // Stops the breathing, which would cause each frame to be drawn again.
        if (!isShown)
            way.OnEnd(_figure.Object.Hide);
    }

    private static ClipTrack Breathe(string picture, float sway) => new(Body)
    {
        Pictures = [(0, picture)],
        ScaleX = [(0, 1), (1.2f, 0.995f, Ease.InOutSine), (2.4f, 1, Ease.InOutSine)],
        ScaleY = [(0, 1), (1.2f, 1.016f, Ease.InOutSine), (2.4f, 1, Ease.InOutSine)],
        Rotation = [(0, 0), (0.6f, sway, Ease.InOutSine), (1.8f, -sway, Ease.InOutSine), (2.4f, 0, Ease.InOutSine)],
    };

    private void Rest() => _figure.Play(IsWorried ? "WORRY" : "IDLE", loops: true);

    private sealed class Starter(LevelHost host) : Component
    {
        protected override void OnEnabled()
        {
            Object.LocalScale = new Vector3(Width / PictureWidth, Width / PictureWidth, 1);
            host.Rest();
        }
    }
}
