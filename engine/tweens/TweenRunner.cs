using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tweens;

/// <summary>Advances all tweens of an app once per tick, in the order of their creation.</summary>
internal sealed class TweenRunner(App app)
{
    private readonly List<TweenPlay> _plays = [];
    private readonly Stack<TweenPlay> _free = [];

    public Tween Start(SceneObject target, in TweenWay way, float seconds)
    {
        TweenPlay play = _free.TryPop(out TweenPlay? free) ? free : new TweenPlay(app);
        play.Begin(target, way, seconds);
        _plays.Add(play);
        return new Tween(play);
    }

    public void Run()
    {
        int count = _plays.Count;
        bool haveAllGoneOn = true;
        for (int i = 0; i < count; i++)
            haveAllGoneOn &= _plays[i].Advance();

        if (!haveAllGoneOn)
            FreeEnded();
    }

    public void Stop(SceneObject target)
    {
        for (int i = 0; i < _plays.Count; i++)
        {
            if (_plays[i].Target == target)
                _plays[i].Stop();
        }
    }

    private void FreeEnded()
    {
        int kept = 0;
        for (int i = 0; i < _plays.Count; i++)
        {
            TweenPlay play = _plays[i];
            if (play.IsRunning)
            {
                _plays[kept++] = play;
                continue;
            }

            play.Clear();
            _free.Push(play);
        }

        _plays.RemoveRange(kept, _plays.Count - kept);
    }
}
