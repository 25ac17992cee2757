namespace Gildbrook.Engine.Tweens;

public enum Ease
{
    /// <summary>The default of tweens.</summary>
    OutQuad,
    Linear,
    InQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InSine,
    OutSine,
    InOutSine,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    OutElastic,
    OutBounce,
}

public static class Easing
{
    private const float Overshoot = 1.70158f;

    /// <summary>Maps the elapsed fraction of the time, 0 to 1, to the fraction of the movement.</summary>
    public static float Apply(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InQuad => t * t,
        Ease.OutQuad => 1 - ((1 - t) * (1 - t)),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => 1 - InPower(1 - t, 3),
        Ease.InQuart => InPower(t, 4),
        Ease.OutQuart => 1 - InPower(1 - t, 4),
        Ease.InQuint => InPower(t, 5),
        Ease.OutQuint => 1 - InPower(1 - t, 5),
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(MathF.PI * t)) / 2,
        Ease.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        Ease.OutExpo => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t),
        Ease.InCirc => 1 - MathF.Sqrt(1 - (t * t)),
        Ease.OutCirc => MathF.Sqrt(1 - ((t - 1) * (t - 1))),
        Ease.InBack => t * t * (((Overshoot + 1) * t) - Overshoot),
        Ease.OutBack => 1 - Ease.InBack.Apply(1 - t),
        Ease.InOutQuad => Both(Ease.InQuad, t),
        Ease.InOutCubic => Both(Ease.InCubic, t),
        Ease.InOutQuart => Both(Ease.InQuart, t),
        Ease.InOutQuint => Both(Ease.InQuint, t),
        Ease.InOutExpo => Both(Ease.InExpo, t),
        Ease.InOutCirc => Both(Ease.InCirc, t),
        Ease.InOutBack => Both(Ease.InBack, t),
        Ease.OutElastic => t is <= 0 or >= 1 ? t : (MathF.Pow(2, -10 * t) * MathF.Sin((t - 0.075f) * MathF.Tau / 0.3f)) + 1,
        Ease.OutBounce => OutBounce(t),
        _ => t,
    };

    private static float InPower(float t, int power) => power switch
    {
        3 => t * t * t,
        4 => t * t * t * t,
        _ => t * t * t * t * t,
    };

    private static float Both(Ease inward, float t) =>
        t < 0.5f ? inward.Apply(2 * t) / 2 : 1 - (inward.Apply(2 * (1 - t)) / 2);

    private static float OutBounce(float t)
    {
        const float strength = 7.5625f;
        float width = 2.75f;
        if (t < 1 / width)
            return strength * t * t;
        if (t < 2 / width)
            return (strength * (t -= 1.5f / width) * t) + 0.75f;
        if (t < 2.5f / width)
            return (strength * (t -= 2.25f / width) * t) + 0.9375f;
        return (strength * (t -= 2.625f / width) * t) + 0.984375f;
    }
}
