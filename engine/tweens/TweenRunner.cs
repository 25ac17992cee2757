using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tweens;

/// <summary>Moves all tweens of an app once a tick, in the order of their making.</summary>
internal sealed class TweenRunner(App app)
{
    private readonly List<Tween> _tweens = [];

    public Tween Start(SceneObject? target, float duration, Action begin, Action<float> apply)
    {
        var tween = new Tween(app, target, duration, begin, apply);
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
