using Gildbrook.Engine.Particles;
using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Framework.Effects;

/// <summary>On the root of an effect that nobody looks after: it goes back to its pool by itself when its last particle has gone.</summary>
public sealed class UIParticlePlayer : Component, IFrameStep
{
    private Particles MainParticle => field ??= Object.Get<Particles>()!;

    public void Play() => MainParticle.Play();

    /// <summary>No new particles come, and the effect goes with its last one.</summary>
    public void SoftStop() => MainParticle.Stop();

    /// <summary>The effect goes at once.</summary>
    public void HardStop()
    {
        MainParticle.Clear();
        Object.Recycle();
    }

    public void FrameStep(float seconds)
    {
        if (!MainParticle.IsAlive)
            Object.Recycle();
    }
}
