using Gildbrook.Engine.Particles;
using Gildbrook.Game.Framework.Effects;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>Rays that rotate slowly behind a reward, and confetti.</summary>
public sealed class FestiveLight : Box
{
    private const float TurnSeconds = 24;
    private const float RaysAlpha = 0.75f;

    private static readonly ParticleDesign[] _confetti = Confetti.Make(count: 0, rate: 30, seconds: 2.5f, speed: 130);

    public FestiveLight()
        : base("Light", anchor: Anchor.Fill)
    {
        Add(new Box("Rays", size: (1700, 1700)) { new Image("rays") { Tint = Color.White.Fade(0), TakesPointer = false }, new Turning() });
        var confetti = new Box("Confetti", at: (0, 40), anchor: Anchor.Top);
        foreach (ParticleDesign color in _confetti)
            confetti.Add(new Particles(color));
        Add(confetti);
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
