namespace Gildbrook.Game.Home.Story;

/// <summary>
/// A host at one side of the screen, in front of the bars. The host breathes, blinks, and hops a little before
/// speaking. The picture ends at the edge of the screen.
/// </summary>
internal sealed class SpeakingHost : Box
{
    private const float Away = 700;
    private const float BreathSeconds = 1.7f;
    private const float HopHeight = 26;
    private const float Foot = -540;
    private const float ListeningSize = 0.94f;

    private readonly Image _body = new() { TakesPointer = false };
    private readonly Image _lids = new() { TakesPointer = false };
    private readonly Box _chest;
    private readonly Box _figure;
    private readonly float _restX;

    public SpeakingHost(float x)
        : base("Speaker", at: (x, 0), isShown: false)
    {
        _restX = x;
        var size = (660f, 990f);
        _chest = new Box("Chest", size: size, pivot: (0.5f, 0), anchor: Anchor.Bottom)
        {
            _body,
            new Box("Lids", anchor: Anchor.Fill) { _lids },
        };
        _figure = new Box("Figure", at: (0, Foot), size: size, pivot: (0.5f, 0)) { _chest };
        Add(_figure);
        Add(new Blinking(_lids));
    }

    public void Speak(string picture)
    {
        _body.PictureName = picture;
        // Some portraits laugh with closed eyes and have no eyelids.
        _lids.PictureName = App.Options.Pictures.Find($"{picture}_lids")?.Name ?? "";
        Shade(Color.White);
        if (!IsShown)
            Enter();
        _figure.StopTweens();
        _figure.At = new Vector2(0, Foot);
        _figure.LocalScale = new Vector3(1.03f, 0.95f, 1);
        _figure.TweenScale(1, 0.5f).Ease(Ease.OutElastic);
        _figure.TweenAt(new Vector2(0, Foot + HopHeight), 0.12f);
        _figure.TweenAt(new Vector2(0, Foot), 0.14f).Delay(0.12f).Ease(Ease.InQuad);
    }

    public void Listen(Color shade)
    {
        Shade(shade);
        _figure.StopTweens();
        _figure.At = new Vector2(0, Foot);
        _figure.TweenScale(ListeningSize, 0.2f);
    }

    public void Leave()
    {
        this.StopTweens();
        this.TweenAt(new Vector2(_restX + (MathF.Sign(_restX) * Away), At.Y), 0.5f).Ease(Ease.InQuad).OnEnd(() =>
        {
            Hide();
            _chest.StopTweens();
        });
    }

    private void Shade(Color tint) => _body.Tint = _lids.Tint = tint;

    private void Enter()
    {
        Show();
        this.StopTweens();
        At = new Vector2(_restX + (MathF.Sign(_restX) * Away), At.Y);
        this.TweenAt(new Vector2(_restX, At.Y), 0.35f).Ease(Ease.OutBack);
        _chest.StopTweens();
        _chest.LocalScale = Vector3.One;
        _chest.TweenScale(new Vector2(0.996f, 1.014f), BreathSeconds).Ease(Ease.InOutSine).Repeat(0, swings: true);
    }

    private sealed class Blinking(Image lids) : Component
    {
        private const float ClosedSeconds = 0.12f;

        protected override void OnEnabled()
        {
            lids.Enabled = false;
            StartRoutine(Blink());
        }

        private IEnumerator<Wait> Blink()
        {
            while (true)
            {
                yield return Wait.Seconds(App.LooksRandom.NextFloat(1.4f, 4.2f));
                lids.Enabled = true;
                yield return Wait.Seconds(ClosedSeconds);
                lids.Enabled = false;
            }
        }
    }
}
