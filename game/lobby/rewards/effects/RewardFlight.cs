using Gildbrook.Engine.Particles;
using Gildbrook.Game.Framework.Animation;
using Gildbrook.Game.Framework.Effects;
using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Lobby.Rewards.Effects;

/// <summary>The timing of a flight.</summary>
/// <param name="EndScale">Final scale, relative to the initial size. Reached after <paramref name="ScaleSeconds"/>.</param>
/// <param name="Delay">Seconds before the flight.</param>
internal readonly record struct FlightPace(float Seconds, Ease Ease, float EndScale, float ScaleSeconds, float Delay = 0);

/// <summary>
/// A reward that flies to its counter. It lands with sparks and then disappears, into its pool if it has one. Positions
/// are in the space of its parent.
/// </summary>
internal sealed class RewardFlight : SceneObject
{
    public const float CoinSize = 92;

    public const float AppearSeconds = 0.25f;
    private const float HalfTurnSeconds = 0.3f;

    private readonly Image _picture;
    private readonly Box _icon;
    private readonly Particles? _trail;
    private readonly Particles _landing;

    public RewardFlight(string picture, Vector2 place = default, float size = CoinSize, ParticleDesign? trail = null)
        : base("Flight")
    {
        if (trail is not null)
            Add(new SceneObject("Trail") { (_trail = new Particles(trail)) });
        _picture = new Image(picture) { TakesPointer = false, KeepsShape = true };
        Add(_icon = new Box("Icon", size: (size, size)) { _picture });
        SceneObject landing = Add(Bursts.MakeLayers("Landing", RewardLooks.Landing));
        _landing = landing.Get<Particles>()!;
        LocalPosition = new Vector3(place, 0);
    }

    /// <summary>Whether the picture spins, as coins do.</summary>
    public bool Spins { get; init; } = true;

    /// <summary>Sets the picture of a flight that is reused.</summary>
    /// <param name="size">0 keeps the size of the last flight.</param>
    public void SetIcon(string picture, float size = 0)
    {
        _picture.PictureName = picture;
        if (size > 0)
            _icon.Size = new Vector2(size);
    }

    /// <summary>Lets a reward grow from nothing if it is shown for a while before it flies. Others start at full size.</summary>
    public void Appear(float scale = 1) => this.Pop(AppearSeconds, scale);

    /// <param name="bend">The first point on the path.</param>
    public void Fly(Vector2 bend, Vector2 target, FlightPace pace, Action? onLanded = null)
    {
        if (Spins)
            Spin();
        this.TweenScale(pace.EndScale, pace.ScaleSeconds).Delay(pace.Delay);
        this
            .TweenPath([new Vector3(bend, 0), new Vector3(target, 0)], pace.Seconds)
            .Delay(pace.Delay)
            .Ease(pace.Ease)
            .OnEnd(() => Land(onLanded));
    }

    public void Spin() => _icon.TweenScale(new Vector2(-1, 1), HalfTurnSeconds).Ease(Ease.InOutSine).Repeat(0, swings: true);

    /// <summary>Shows the landing. Flights do this by themselves.</summary>
    public void Land(Action? onLanded = null)
    {
        _icon.StopTweens();
        _icon.Hide();
        _trail?.Stop();
        AnimationPlayer.PlayParticleSystem(_landing, End);
        onLanded?.Invoke();
    }

    private void End()
    {
        _icon.LocalScale = LocalScale = Vector3.One;
        _icon.Show();
        this.Recycle();
    }
}
