using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Framework.Animation;

/// <summary>
/// Plays animations by name. A completion action runs once when the play ends for any reason: finished, replaced or
/// hidden. It doesn't run for destroyed objects.
/// </summary>
public static class AnimationPlayer
{
    public static void PlaySkeletal(Figure skeleton, string name, bool loop = false)
    {
        if (skeleton.IsMissing() || !skeleton.Has(name))
            return;

        skeleton.Object.Show();
        skeleton.Enabled = true;
        skeleton.Play(name, loop);
    }

    public static void PlaySkeletal(Figure skeleton, string skinName, string animationName, bool loop)
    {
        SetSkeletonSkin(skeleton, skinName);
        PlaySkeletal(skeleton, animationName, loop);
    }

    public static void PlaySkeletal(Figure skeleton, string name, Action onEnd)
    {
        if (skeleton.IsMissing() || !skeleton.Has(name))
            return;

        skeleton.Object.Show();
        PlayAnimatorState(skeleton, name, onEnd);
    }

    public static void SetSkeletonSkin(Figure skeleton, string skinName)
    {
        if (!skeleton.IsMissing())
            skeleton.Skin = skinName;
    }

    /// <summary>Plays a state. Does nothing on a hidden object.</summary>
    public static void PlayAnimatorState(Figure animator, string stateName)
    {
        if (animator.IsMissing() || !animator.Object.IsActive)
            return;

        animator.Enabled = true;
        animator.Play(stateName);
    }

    public static void PlayAnimatorState(Figure animator, string stateName, Action onComplete)
    {
        if (animator.IsMissing())
            return;

        animator.Enabled = true;
        animator.Play(stateName, onEnd: reason =>
        {
            if (reason != ClipEnd.Destroyed)
                onComplete();
        });
    }

    /// <summary>Shows an effect and plays it with its layers. The action runs when no particle is left.</summary>
    public static void PlayParticleSystem(Particles particleSystem, Action? onComplete = null)
    {
        if (particleSystem.IsMissing())
            return;

        particleSystem.Object.Show();
        particleSystem.Play();
        if (onComplete is not null)
            TavrelDK.Instance.StartRoutine(WaitForEnd(particleSystem, onComplete));
    }

    private static IEnumerator<Wait> WaitForEnd(Particles particleSystem, Action onComplete)
    {
        while (!particleSystem.IsMissing() && particleSystem.IsAlive)
            yield return Wait.Frame;
        onComplete();
    }
}
