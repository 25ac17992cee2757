using Gildbrook.Engine.Logging;

namespace Gildbrook.Game.Unused;

/// <summary>
/// Plays effects of its object's figure by their trigger ("Shake" plays the clip "FX_Shake") and calls back when their
/// time has passed. A new play ends the previous one at once.
/// </summary>
/// <param name="triggerAndEndTimeDic">
/// Duration in seconds for each trigger. Infinity stands for the length of the clip, which is also the max duration.
/// </param>
public sealed class EffectorByTimer(IReadOnlyDictionary<string, float> triggerAndEndTimeDic) : Component
{
    private readonly Dictionary<string, float> _animationTimes = [];
    private Figure _animator = null!;
    private Action? _onComplete;
    private Tween _lastTimer;

    public void Play(string trigger, Action? onComplete = null)
    {
        _animator.Enabled = true;
        _animator.Play(ClipOf(trigger));
        StartTimer(trigger, onComplete);
    }

    /// <summary>Stops the figure. The end is still reported to its listeners.</summary>
    public void Stop() => _animator.Enabled = false;

    protected override void OnCreated()
    {
        _animator = Object.Get<Figure>()!;
        foreach ((string trigger, float endTime) in triggerAndEndTimeDic)
        {
            if (_animator.Design.FindClip(ClipOf(trigger)) is { } clip)
                _animationTimes[trigger] = Math.Min(endTime, clip.Length);
            else
                App.Log.Error("It's not match trigger of Animation name in Effector Class");
        }
    }

    private static string ClipOf(string trigger) => $"FX_{trigger}";

    private void StartTimer(string trigger, Action? onComplete)
    {
        _lastTimer.Stop();
        OnEffectComplete();
        _onComplete = onComplete;
        _lastTimer = Object.TweenNothing(_animationTimes.GetValueOrDefault(trigger)).OnEnd(OnEffectComplete);
    }

    private void OnEffectComplete()
    {
        Action? complete = _onComplete;
        _onComplete = null;
        complete.Raise(App.Log);
    }
}
