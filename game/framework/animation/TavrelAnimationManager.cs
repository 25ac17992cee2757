namespace Gildbrook.Game.Framework.Animation;

/// <summary>
/// Plays the states of board pieces and effects. When a play ends, its one-shot callback runs first, then the
/// persistent ones of the animator in the order of their adding. A play that is replaced runs its one-shot callback at
/// that moment and no persistent one; a hidden or destroyed one runs none; nor does a looping one.
/// </summary>
public static class TavrelAnimationManager
{
    /// <summary>Does nothing on a hidden object: the callback is not kept.</summary>
    public static void PlayAnimatorState(Figure animator, string stateName, Action? callback = null)
    {
        if (animator.IsMissing() || !animator.Object.IsActive)
            return;

        animator.Enabled = true;
        animator.Play(stateName, onEnd: callback is null ? null : reason =>
        {
            if (reason is not (ClipEnd.Hidden or ClipEnd.Destroyed))
                callback();
        });
    }

    public static void PlayAnimatorStateLoop(Figure animator, string stateName)
    {
        if (animator.IsMissing() || !animator.Object.IsActive)
            return;

        animator.Enabled = true;
        animator.Play(stateName, loops: true);
    }

    /// <summary>One entry for each callback, however often it is added. Give methods, not lambdas, or it can't be removed.</summary>
    public static void AddPersistentCompleteCallBack(Figure animator, Action callback)
    {
        animator.Finished -= callback;
        animator.Finished += callback;
    }

    public static void RemovePersistentCompleteCallBack(Figure animator, Action callback) => animator.Finished -= callback;
}
