using Gildbrook.Game.Framework.Animation;

namespace Gildbrook.Game.Unused;

/// <summary>Plays the clip of its object's figure once from the start each time the object is shown.</summary>
public sealed class SkeletalAnimationOnActivate : Component
{
    protected override void OnEnabled()
    {
        if (Object.Get<Figure>() is { } skeleton)
            AnimationPlayer.PlaySkeletal(skeleton, skeleton.ClipName);
    }
}
