/*
 * Computes the progress of a tween from its elapsed share. Apply holds formulas for the In curves
 * and a few others, and derives the rest by mirroring or halving an In curve. It finds that curve
 * by subtracting from the enum value, so the order of Ease is part of the calculation.
 */
namespace Engine;

/// <summary>How a tween speeds up and slows down.</summary>
public enum Ease
{
    /// <summary>
    /// Keep each family in the order In, Out, InOut: Apply reaches the In curve with ease - 1 and
    /// ease - 2.
    /// </summary>
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

/// <summary>Easing functions: they map elapsed time, 0 to 1, to progress.</summary>
public static class Eases
{
    /// <summary>
    /// With this value InBack dips to about -0.1 before it rises.
    /// </summary>
    public const float UsualOvershoot = 1.70158f;

    /// <summary>
    /// InOutQuad at 0.75 takes the last branch: 1 - InQuad(0.5) / 2 = 0.875.
    /// </summary>
    public static float Apply(Ease ease, float t, float overshoot = UsualOvershoot) => ease switch
    {
        Ease.Linear => t,
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InQuart => t * t * t * t,
        Ease.InQuint => t * t * t * t * t,
        Ease.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        Ease.InCirc => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)),
        Ease.InBack => t * t * ((overshoot + 1) * t - overshoot),
        Ease.InElastic => 1 - Apply(Ease.OutElastic, 1 - t),
        Ease.OutElastic => t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - .75f) * MathF.Tau / 3) + 1,
        Ease.InBounce => 1 - Apply(Ease.OutBounce, 1 - t),
        Ease.OutBounce => Bounce(t),
        Ease.OutQuad or Ease.OutCubic or Ease.OutQuart or Ease.OutQuint or Ease.OutExpo or Ease.OutCirc or Ease.OutBack
            => 1 - Apply(ease - 1, 1 - t, overshoot),
        _ => t < .5f
            ? Apply(ease - 2, t * 2, overshoot * 1.525f) / 2
            : 1 - Apply(ease - 2, 2 - t * 2, overshoot * 1.525f) / 2,
    };

    private static float Bounce(float t)
    {
        // Four parabolas that meet at height 1. The assignment shifts t before the second factor
        // reads it: 0.5 becomes -0.045, giving 0.0156 + 0.75 = 0.766.
        const float n = 7.5625f, d = 2.75f;
        return t switch
        {
            < 1 / d => n * t * t,
            < 2 / d => n * (t -= 1.5f / d) * t + .75f,
            < 2.5f / d => n * (t -= 2.25f / d) * t + .9375f,
            _ => n * (t -= 2.625f / d) * t + .984375f,
        };
    }
}
