using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>Rays that turn slowly behind a reward, and confetti.</summary>
public sealed class FestiveLight : Box
{
    private const float TurnSeconds = 24;
    private const float RaysAlpha = 0.75f;

    private static readonly ParticleDesign _confetti = new("part_chip_red", "part_chip_yellow", "part_chip_green", "part_chip_blue", "part_chip_magenta")
    {
        Rate = 26, Length = 2.5f, Life = (3, 4.5f), Area = new Vector2(1900, 20), Direction = 270, Spread = 50, Speed = (120, 260), Gravity = 90,
        Rotation = (0, 360), Spin = (-260, 260), Size = (0.5f, 1.1f), AlphaOverLife = [(0.8f, 1), (1, 0)],
    };

    public FestiveLight()
        : base("Light", anchor: Anchor.Fill)
    {
        Add(new Box("Rays", size: (1700, 1700)) { new Image("rays") { Tint = Color.White.Fade(0), TakesPointer = false }, new Turning() });
        Add(new Box("Confetti", at: (0, 40), anchor: Anchor.Top) { new Particles(_confetti) });
    }

    private sealed class Turning : Component
    {
        protected override void OnEnabled()
        {
            Object.Get<Image>()!.TweenAlpha(RaysAlpha, 0.5f);
            Object.TweenRotation(-360, TurnSeconds).Ease(Ease.Linear).Repeat(0);
        }
    }
}
