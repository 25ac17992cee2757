namespace Gildbrook.Classic.Effects;

/// <summary>
/// An effect on the board. Rules wait for its time, which is the same whether it is seen or not; what it looks like is
/// its recipe's business.
/// </summary>
public sealed class Effector(string effectName) : Pooled
{
    private int _play;

    public string EffectName { get; } = effectName;

    /// <summary>The trigger played last.</summary>
    public string Trigger { get; private set; } = "";

    /// <summary>Starts the trigger, in place of the one before, whose action is dropped. Effects that stay never run theirs.</summary>
    public void Play(string trigger = "", Action? onEnd = null)
    {
        Trigger = trigger;
        int play = ++_play;
        float seconds = EffectTimes.Of(EffectName, trigger);
        if (onEnd is null || float.IsPositiveInfinity(seconds))
            return;

        After(seconds, () =>
        {
            if (_play == play)
                onEnd();
        });
    }
}
