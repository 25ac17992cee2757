using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>A coin or jewel on its way into a counter. It spins, lands in a burst of sparks and goes.</summary>
internal sealed class RewardFlight : SceneObject
{
    private const float CoinSize = 92;
    private const float AppearSeconds = 0.25f;
    private const float LandedScale = 0.95f;
    private const float HalfTurnSeconds = 0.3f;
    private const float SparkSeconds = 0.6f;

    private static readonly ParticleDesign _sparks = new("fx_spark", "fx_star")
    {
        Burst = 7, Length = SparkSeconds, Life = (0.25f, 0.5f), Speed = (120, 380), Drag = 4, Rotation = (0, 360), Spin = (-200, 200),
        Size = (0.3f, 0.7f), SizeOverLife = [(0.4f, 1), (1, 0)], IsGlow = true,
    };

    private readonly SceneObject _icon;

    /// <param name="place">In the space of the parent that it is about to get.</param>
    public RewardFlight(string picture, Vector2 place, float size = CoinSize)
        : base("Flight")
    {
        _icon = Add(new Box("Icon", size: (size, size)) { new Image(picture) { TakesPointer = false } });
        LocalPosition = new Vector3(place, 0);
        LocalScale = new Vector3(0, 0, 1);
    }

    /// <summary>As coins do.</summary>
    public bool Spins { get; init; } = true;

    public void Appear() => this.TweenScale(1, AppearSeconds).Ease(Ease.OutBack);

    /// <param name="bend">The point that the way passes first.</param>
    public void Fly(Vector2 bend, Vector2 target, float seconds, Ease ease, Action? onLanded)
    {
        if (Spins)
            _icon.TweenScale(new Vector2(-1, 1), HalfTurnSeconds).Ease(Ease.InOutSine).Repeat(0, swings: true);
        this.TweenScale(LandedScale, seconds);
        this.TweenPath([new Vector3(bend, 0), new Vector3(target, 0)], seconds).Ease(ease).OnEnd(() =>
        {
            _icon.Destroy();
            Add(new Particles(_sparks));
            this.TweenNothing(SparkSeconds).OnEnd(Destroy);
            onLanded?.Invoke();
        });
    }
}
