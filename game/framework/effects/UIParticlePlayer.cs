using Gildbrook.Engine.Particles;
using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Framework.Effects;

/// <summary>Returns its effect to the pool when the last particle has gone, so that no other code has to.</summary>
public sealed class UIParticlePlayer : Component, IFrameStep
{
    private Particles MainParticle => field ??= Object.Get<Particles>()!;

    public void Play() => MainParticle.Play();

    /// <summary>Stops creating particles. The effect is removed when the last one has gone.</summary>
    public void SoftStop() => MainParticle.Stop();

    /// <summary>Removes the effect at once.</summary>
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
