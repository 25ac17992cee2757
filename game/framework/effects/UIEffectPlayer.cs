using Gildbrook.Engine.Particles;
using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Framework.Effects;

/// <summary>
/// Plays the particles of an interface effect. After each play, the effect is returned to its pool or destroyed.
/// </summary>
public sealed class UIEffectPlayer : Component
{
    private Particles? _particles;
    private Routine? _autoReturn;
    private bool _isCreatedFromPool;

    /// <summary>False when no more particles will be created.</summary>
    public bool IsPlayingEffect => Particles is { IsPlaying: true };

    private Particles? Particles => _particles ??= Object.Get<Particles>();

    /// <summary>Sets whether the effect returns to a pool after playing. Otherwise it is destroyed.</summary>
    public void PoolSetting(bool createFromPool) => _isCreatedFromPool = createFromPool;

    /// <summary>
    /// Plays the effect and returns for how many seconds new particles are created. With <paramref name="autoReturn"/>
    /// it is removed after that time.
    /// </summary>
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
