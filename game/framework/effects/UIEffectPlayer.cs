using Gildbrook.Engine.Particles;
using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Framework.Effects;

/// <summary>On the root of an interface effect: plays its particles and gives the effect back, once for each play, when they are done with.</summary>
public sealed class UIEffectPlayer : Component
{
    private Particles? _particles;
    private Routine? _autoReturn;
    private bool _isCreatedFromPool;

    /// <summary>False once the last particle has been born.</summary>
    public bool IsPlayingEffect => Particles is { IsPlaying: true };

    private Particles? Particles => _particles ??= Object.Get<Particles>();

    /// <summary>An effect from the pool goes back there, any other is destroyed.</summary>
    public void PoolSetting(bool createFromPool) => _isCreatedFromPool = createFromPool;

    /// <summary>Answers for how many seconds new particles come, which is when it returns by itself if asked to.</summary>
    public float PlayEffect(bool autoReturn)
    {
        if (Particles is not { } particles)
            return 0;

        Object.Show();
        particles.Play();
        _autoReturn?.Stop();
        _autoReturn = autoReturn ? StartRoutine(ReturnAfter(particles.Design.Length)) : null;
        return particles.Design.Length;
    }

    public void StopEffect()
    {
        _autoReturn?.Stop();
        _autoReturn = null;
        Particles?.Clear();
        if (_isCreatedFromPool)
            Object.Recycle();
        else
            Object.Destroy();
    }

    private IEnumerator<Wait> ReturnAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        _autoReturn = null;
        StopEffect();
    }
}
