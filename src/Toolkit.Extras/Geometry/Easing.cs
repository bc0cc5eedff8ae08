/*
 * Blends from start to end along a chosen curve. The curve first turns the value, 0 at the
 * beginning and 1 at the end, into a share, and float.Lerp then applies that share without
 * limiting it. The polynomial, sine, circular, bounce and back curves get their share from
 * Eases.Apply; the exponential and elastic ones work it out here from an In curve, which their Out
 * and InOut forms mirror. Nothing is kept between calls, and start may be greater than end.
 */
namespace Runtime.Tool.Easing;

/// <summary>Easing curves in the form f(start, end, value). Only <see cref="Linear"/> and <see cref="Spring"/> clamp the value.</summary>
public static class Easing
{
    /// <summary>
    /// The value covers one full swing of the elastic curve per 0.3, so a half swing, where the
    /// sign flips, takes 0.15.
    /// </summary>
    private const float ElasticPeriod = .3f;

    public static float Linear(float start, float end, float value) => float.Lerp(start, end, Math.Clamp(value, 0, 1));

    public static float Spring(float start, float end, float value)
    {
        // The clamp also guards the power below: past 1 its base, 1 - v, would be negative, and a
        // negative base with exponent 2.2 gives NaN.
        var v = Math.Clamp(value, 0, 1);
        var swing = MathF.Sin(v * MathF.PI * (.2f + 2.5f * v * v * v)) * MathF.Pow(1 - v, 2.2f);
        // Starts at exactly 0 and ends at exactly 1, because the swing vanishes at both ends. In
        // between it can pass the end: v = 0.5 gives a share of about 1.05.
        return float.Lerp(start, end, (swing + v) * (1 + 1.2f * (1 - v)));
    }

    public static float EaseInQuad(float start, float end, float value) => Apply(Ease.InQuad, start, end, value);
    public static float EaseOutQuad(float start, float end, float value) => Apply(Ease.OutQuad, start, end, value);
    public static float EaseInOutQuad(float start, float end, float value) => Apply(Ease.InOutQuad, start, end, value);

    public static float EaseInCubic(float start, float end, float value) => Apply(Ease.InCubic, start, end, value);
    public static float EaseOutCubic(float start, float end, float value) => Apply(Ease.OutCubic, start, end, value);
    public static float EaseInOutCubic(float start, float end, float value) => Apply(Ease.InOutCubic, start, end, value);

    public static float EaseInQuart(float start, float end, float value) => Apply(Ease.InQuart, start, end, value);
    public static float EaseOutQuart(float start, float end, float value) => Apply(Ease.OutQuart, start, end, value);
    public static float EaseInOutQuart(float start, float end, float value) => Apply(Ease.InOutQuart, start, end, value);

    public static float EaseInQuint(float start, float end, float value) => Apply(Ease.InQuint, start, end, value);
    public static float EaseOutQuint(float start, float end, float value) => Apply(Ease.OutQuint, start, end, value);
    public static float EaseInOutQuint(float start, float end, float value) => Apply(Ease.InOutQuint, start, end, value);

    public static float EaseInSine(float start, float end, float value) => Apply(Ease.InSine, start, end, value);
    public static float EaseOutSine(float start, float end, float value) => Apply(Ease.OutSine, start, end, value);
    public static float EaseInOutSine(float start, float end, float value) => Apply(Ease.InOutSine, start, end, value);

    public static float EaseInExpo(float start, float end, float value) => float.Lerp(start, end, Expo(value));
    /// <summary>
    /// The In curve run backwards: at value 1 it leaves 1 - 2^-10, so from 0 to 100 it stops at
    /// about 99.9.
    /// </summary>
    public static float EaseOutExpo(float start, float end, float value) => float.Lerp(start, end, 1 - Expo(1 - value));
    /// <summary>
    /// Each half is a curve at double speed and half height, and both meet at 0.5. A value of 0.25
    /// gives 0.015625, and 0.75 gives 0.984375.
    /// </summary>
    public static float EaseInOutExpo(float start, float end, float value) =>
        float.Lerp(start, end, value < .5f ? Expo(2 * value) / 2 : 1 - Expo(2 - 2 * value) / 2);

    public static float EaseInCirc(float start, float end, float value) => Apply(Ease.InCirc, start, end, value);
    public static float EaseOutCirc(float start, float end, float value) => Apply(Ease.OutCirc, start, end, value);
    public static float EaseInOutCirc(float start, float end, float value) => Apply(Ease.InOutCirc, start, end, value);

    public static float EaseInBounce(float start, float end, float value) => Apply(Ease.InBounce, start, end, value);
    public static float EaseOutBounce(float start, float end, float value) => Apply(Ease.OutBounce, start, end, value);
    public static float EaseInOutBounce(float start, float end, float value) => Apply(Ease.InOutBounce, start, end, value);

    public static float EaseInBack(float start, float end, float value) => Apply(Ease.InBack, start, end, value);
    public static float EaseOutBack(float start, float end, float value) => Apply(Ease.OutBack, start, end, value);
    public static float EaseInOutBack(float start, float end, float value) => Apply(Ease.InOutBack, start, end, value);

    /// <summary>
    /// Can dip below start: at 0.85 the share is about -0.35.
    /// </summary>
    public static float EaseInElastic(float start, float end, float value) => float.Lerp(start, end, Elastic(value));
    /// <summary>
    /// Mirrored, so the swing comes early and passes the end: at 0.15 the share is about 1.35.
    /// </summary>
    public static float EaseOutElastic(float start, float end, float value) => float.Lerp(start, end, 1 - Elastic(1 - value));
    public static float EaseInOutElastic(float start, float end, float value) =>
        float.Lerp(start, end, value < .5f ? Elastic(2 * value) / 2 : 1 - Elastic(2 - 2 * value) / 2);

    private static float Apply(Ease ease, float start, float end, float value) => float.Lerp(start, end, Eases.Apply(ease, value));

    /// <summary>Unlike the engine's, this curve does not snap to 0 at its start.</summary>
    private static float Expo(float value) => MathF.Pow(2, 10 * (value - 1));

    /// <summary>Unlike the engine's, this curve swings on outside 0 to 1.</summary>
    private static float Elastic(float value) => value == 0 ? 0 : Expo(value) * MathF.Cos((value - 1) * MathF.Tau / ElasticPeriod);
}
