namespace Gildbrook.Game.Framework.Animation;

/// <summary>Calls back whenever a clip of its object's figure has played to its end.</summary>
public sealed class AnimationEventCallback : Component
{
    private Figure? _figure;

    public Action? onAnimationFinished { get; set; }

    protected override void OnEnabled()
    {
        _figure = Object.Get<Figure>();
        if (_figure is not null)
            _figure.Finished += OnAnimationFinished;
    }

    protected override void OnDisabled()
    {
        if (_figure is not null)
            _figure.Finished -= OnAnimationFinished;
    }

    private void OnAnimationFinished()
    {
        App.Log.Info("Animation finished");
        onAnimationFinished?.Invoke();
    }
}
