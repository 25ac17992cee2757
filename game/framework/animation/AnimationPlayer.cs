using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Framework.Animation;

/// <summary>
/// Starts animations by name. A completion action runs once, whatever ends the play: its own end, another clip, or
/// hiding; only for what was destroyed it doesn't run. Rules that must go on after an animation wait through it.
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

    /// <summary>Does nothing on a hidden object.</summary>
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

    /// <summary>Shows the effect and plays it with its layers; the action runs once no particle is left.</summary>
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
