using Gildbrook.Game.Framework.Effects;

namespace Gildbrook.Game.Framework.Screens;

/// <summary>A window that bumps when it opens or closes, perhaps with an effect.</summary>
public abstract class UIObjectWithEffectBase : UIObjectBase
{
    private const float BumpStrength = 0.1f;
    private const float BumpSeconds = 0.25f;

    private Routine? _currentRoutine;

    protected UIEffectPlayer? OpenEffect { get; set; }

    protected UIEffectPlayer? CloseEffect { get; set; }

    public override void UIOpen()
    {
        if (OpenEffect is not null)
            PlayEffect(OpenEffect);
        PlayOpenAnimation();
    }

    public override void UIClose()
    {
        if (CloseEffect is not null)
            PlayEffect(CloseEffect);
        PlayCloseAnimation();
    }

    /// <summary>The action runs when the effect is over, or at once without one. A later effect drops it.</summary>
    protected void PlayEffect(UIEffectPlayer? effect, Action? effectPlayEnd = null)
    {
        if (effect.IsMissing())
        {
            effectPlayEnd?.Invoke();
            return;
        }

        _currentRoutine?.Stop();
        _currentRoutine = StartRoutine(WaitForEffect(effect, effectPlayEnd));
    }

    protected virtual void PlayOpenAnimation()
    {
        Object.StopTweens();
        Bump();
    }

    protected virtual void PlayCloseAnimation() => Bump();

    private static IEnumerator<Wait> WaitForEffect(UIEffectPlayer effect, Action? onEnd)
    {
        yield return Wait.Seconds(effect.PlayEffect(autoReturn: false));
        onEnd?.Invoke();
    }

    private void Bump()
    {
        Object.LocalScale = Vector3.One;
        Object.TweenPunchScale(BumpStrength, BumpSeconds).OnEnd(() => Object.LocalScale = Vector3.One);
    }
}
