using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Effects;

namespace Gildbrook.Game.Home.Slots;

/// <summary>The destination of a slot's icon. It lights up while the icon is near enough.</summary>
public sealed class UIDropArea : Box
{
    private const float Tolerance = 200;
    private const float TurnSeconds = 12;

    /// <summary>Catches clicks, which would otherwise cancel the choice.</summary>
    private readonly Image _ring = new("drop_target");
    private readonly Box _turning;
    private UIEffectPlayer? _effect;

    public UIDropArea(byte slotCategory)
        : base("Target")
    {
        _turning = new Box("Ring") { _ring };
        Add(_turning);
        Add(new Box("Icon", size: (104, 104))
        {
            new Image(GlobalFunctions.GetSlotTypeImageName(slotCategory)) { TakesPointer = false, Tint = Color.White.Fade(0.7f) },
        });
    }

    /// <param name="position">Relative to the same parent as the destination.</param>
    public bool AmIInDropArea(Vector2 position)
    {
        bool isNear = Vector2.Distance(At, position) < Tolerance;
        if (isNear)
            PlayEffect();
        else
            ReturnEffect();
        return isNear;
    }

    public void PlayEffect()
    {
        _ring.PictureName = "drop_target_on";
        if (_effect is not null)
            return;

        _effect = ParticlePoolManager.Instance.PlayParticle(ParticlePoolManager.Instance.Particle_SlotLoop, this, playAuto: false);
        _effect.PlayEffect(autoReturn: false);
    }

    public void ReturnEffect()
    {
        _ring.PictureName = "drop_target";
        _effect?.StopEffect();
        _effect = null;
    }

    public void Turn()
    {
        _turning.StopTweens();
        _turning.LocalRotation = 0;
        _turning
            .TweenValue(() => _turning.LocalRotation, angle => _turning.LocalRotation = angle, -360, TurnSeconds)
            .Ease(Ease.Linear)
            .Repeat(0);
    }
}
