using Gildbrook.Engine.Logging;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tweens;

/// <summary>
/// Plays tweens one after another or in parallel. Add tweens in the tick in which they were created. An empty sequence
/// ends when tweens run next.
/// </summary>
public sealed class Sequence
{
    private readonly SceneObject _host;
    private readonly List<Tween> _parts = [];
    private float _lastStart;
    private float _end;
    private Tween _ending;

    public Sequence(SceneObject host)
    {
        _host = host;
        ScheduleEnd();
    }

    private event Action? Ended;

    /// <summary>Adds a tween that starts when all others have ended.</summary>
    public Sequence Append(Tween tween) => Insert(_end, tween);

    /// <summary>Adds a tween that starts together with the last one.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        tween.Delay(at);
        _parts.Add(tween);
        _lastStart = at;
        _end = Math.Max(_end, tween.Length);
        ScheduleEnd();
        return this;
    }

    public Sequence AppendPause(float seconds) => Append(_host.TweenNothing(seconds));

    public Sequence OnEnd(Action action)
    {
        Ended += action;
        return this;
    }

    /// <summary>Stops all tweens where they are and drops the end actions.</summary>
    public void Stop()
    {
        foreach (Tween part in _parts)
            part.Stop();
        _ending.Stop();
    }

    private void ScheduleEnd()
    {
        _ending.Stop();
        _ending = _host.TweenNothing(_end).OnEnd(() => Ended.Raise(_host.App.Log));
    }
}
