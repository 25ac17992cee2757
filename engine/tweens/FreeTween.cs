using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tweens;

/// <summary>Moves whatever its maker likes.</summary>
internal sealed class FreeTween(App app, SceneObject? target, float duration, Action begin, Action<float> apply) : Tween(app, target, duration)
{
    private protected override void Begin() => begin();

    private protected override void Move(float share) => apply(share);
}
