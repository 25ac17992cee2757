using System.Numerics;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tweens;

/// <summary>PERF: a board starts hundreds of these in a cascade, so each is one object without closures.</summary>
/// <param name="get">Static, as is the other.</param>
internal sealed class VectorTween(SceneObject target, float duration, Func<SceneObject, Vector3> get, Action<SceneObject, Vector3> set, Vector3 to) : Tween(target.App, target, duration)
{
    private Vector3 _from;

    private protected override void Begin() => _from = get(Target!);

    private protected override void Move(float share) => set(Target!, Vector3.Lerp(_from, to, share));
}
