using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tweens;

/// <summary>Moves all tweens of an app once a tick, in the order of their making.</summary>
internal sealed class TweenRunner
{
    private readonly List<Tween> _tweens = [];

    public Tween Start(Tween tween)
    {
        _tweens.Add(tween);
        return tween;
    }

    public void Run()
    {
        int count = _tweens.Count;
        for (int i = 0; i < count; i++)
            _tweens[i].Advance();

        _tweens.RemoveAll(static tween => !tween.IsRunning);
    }

    public void Stop(SceneObject target)
    {
        for (int i = 0; i < _tweens.Count; i++)
        {
            if (_tweens[i].Target == target)
                _tweens[i].Stop();
        }
    }
}
