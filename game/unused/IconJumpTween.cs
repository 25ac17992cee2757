namespace Gildbrook.Game.Unused;

/// <summary>One jump in a chain.</summary>
/// <param name="Target">Destination. Its position is read when the jump starts.</param>
/// <param name="Delay">Seconds after the previous landing.</param>
/// <param name="JumpPower">Height in world units.</param>
public sealed record IconJumpTweenData(SceneObject Target, float Delay, float JumpPower, float Duration);

/// <summary>Lets its icon jump from one target to the next. A hidden icon appears with the first jump.</summary>
public sealed class IconJumpTween(params IReadOnlyList<IconJumpTweenData> jumps) : Component
{
    private readonly Queue<IconJumpTweenData> _queue = [];
    private Action? _onStep;
    private Action? _onComplete;

    /// <summary>Starts the chain, or adds it after the remaining jumps.</summary>
    /// <param name="onStep">Called after each landing.</param>
    public void Do(Action? onStep, Action? onComplete)
    {
        bool isJumping = _queue.Count > 0;
        foreach (IconJumpTweenData jump in jumps)
            _queue.Enqueue(jump);
        (_onStep, _onComplete) = (onStep, onComplete);
        if (!isJumping)
            Next();
    }

    private void Next()
    {
        if (!_queue.TryPeek(out IconJumpTweenData? jump))
        {
            _onComplete?.Invoke();
            return;
        }

        Vector3 from = Object.Position;
        Vector3 to = jump.Target.Position;
        float passed = 0;
        Object.TweenNothing(jump.Delay).OnEnd(Object.Show);
        Object.TweenValue(() => passed, Move, 1, jump.Duration).Delay(jump.Delay).Ease(Ease.Linear).OnEnd(() =>
        {
            _queue.Dequeue();
            _onStep?.Invoke();
            Next();
        });

        void Move(float share)
        {
            passed = share;
            Object.Position = Vector3.Lerp(from, to, share) + new Vector3(0, 4 * jump.JumpPower * share * (1 - share), 0);
        }
    }
}
