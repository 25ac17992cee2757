namespace Gildbrook.Game.Unused;

/// <summary>
/// Plays the states of board pieces and effects. When a play has finished, its one-shot callback runs first, then the
/// figure's persistent callbacks in the order in which they were added. A replaced play runs only its one-shot
/// callback, at that moment. Hidden, destroyed and looping plays run none.
/// </summary>
public static class TavrelAnimationManager
{
    /// <summary>Plays a state. On a hidden object it does nothing, and the callback is dropped.</summary>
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

    /// <summary>
    /// Adds a callback, unless it is already in the list. Pass a method, not a lambda, since a lambda can't be removed.
    /// </summary>
    public static void AddPersistentCompleteCallBack(Figure animator, Action callback)
    {
        animator.Finished -= callback;
        animator.Finished += callback;
    }

    public static void RemovePersistentCompleteCallBack(Figure animator, Action callback) => animator.Finished -= callback;
}
