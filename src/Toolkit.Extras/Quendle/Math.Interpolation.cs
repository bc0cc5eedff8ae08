/*
 * Blends between values, finds the fraction a value marks within a range, and eases motion.
 * Remapping chains the two halves: InverseLerp turns the input into a fraction and Lerp places it
 * in the output range, so inputs outside the range extrapolate unless a clamped form is used.
 * SmoothDamp instead advances step by step, and its caller must keep the ref velocity between
 * calls.
 */
namespace Quendle;

public static partial class Math
{
    /// <summary>Interpolates linearly. Like all here that do not say otherwise, it does not clamp t.</summary>
    public static float Lerp(float a, float b, float t) => b * t + (1 - t) * a;
    /// <summary>
    /// Takes a fraction per axis, which the vector Remap needs because InverseLerp yields a
    /// different one for each axis.
    /// </summary>
    public static Vector2 Lerp(Vector2 a, Vector2 b, Vector2 t) => b * t + (Vector2.One - t) * a;
    public static Vector3 Lerp(Vector3 a, Vector3 b, Vector3 t) => b * t + (Vector3.One - t) * a;
    public static Vector4 Lerp(Vector4 a, Vector4 b, Vector4 t) => b * t + (Vector4.One - t) * a;
    public static Area Lerp(Area a, Area b, float t) => Area.FromCorners(Vector2.Lerp(a.Min, b.Min, t), Vector2.Lerp(a.Max, b.Max, t));
    public static float LerpClamped(float a, float b, float t) => Lerp(a, b, Clamp01(t));
    public static float LerpSmooth(float a, float b, float t) => Lerp(a, b, Smooth01(Clamp01(t)));

    /// <summary>Where a value lies between a and b. Infinite or NaN when they are equal.</summary>
    public static float InverseLerp(float a, float b, float value) => (value - a) / (b - a);
    public static Vector2 InverseLerp(Vector2 a, Vector2 b, Vector2 value) => (value - a) / (b - a);
    public static Vector3 InverseLerp(Vector3 a, Vector3 b, Vector3 value) => (value - a) / (b - a);
    public static Vector4 InverseLerp(Vector4 a, Vector4 b, Vector4 value) => (value - a) / (b - a);
    /// <summary>
    /// An empty range gives 0 here, where the plain division would give infinity or NaN.
    /// </summary>
    public static float InverseLerpSafe(float a, float b, float value) => b - a == 0 ? 0 : InverseLerp(a, b, value);
    /// <summary>
    /// With a equal to b, a value above them gives 1 and one below gives 0; a value equal to both
    /// gives NaN, which passes through the clamp.
    /// </summary>
    public static float InverseLerpClamped(float a, float b, float value) => Clamp01(InverseLerp(a, b, value));
    public static float InverseLerpSmooth(float a, float b, float value) => Smooth01(InverseLerpClamped(a, b, value));

    /// <summary>Maps a value from one range to another.</summary>
    public static float Remap(float iMin, float iMax, float oMin, float oMax, float value) =>
        Lerp(oMin, oMax, InverseLerp(iMin, iMax, value));

    public static Vector2 Remap(Vector2 iMin, Vector2 iMax, Vector2 oMin, Vector2 oMax, Vector2 value) =>
        Lerp(oMin, oMax, InverseLerp(iMin, iMax, value));

    public static Vector3 Remap(Vector3 iMin, Vector3 iMax, Vector3 oMin, Vector3 oMax, Vector3 value) =>
        Lerp(oMin, oMax, InverseLerp(iMin, iMax, value));

    public static Vector4 Remap(Vector4 iMin, Vector4 iMax, Vector4 oMin, Vector4 oMax, Vector4 value) =>
        Lerp(oMin, oMax, InverseLerp(iMin, iMax, value));

    public static Vector2 Remap(Area iRect, Area oRect, Vector2 iPos) => Remap(iRect.Min, iRect.Max, oRect.Min, oRect.Max, iPos);
    public static Vector3 Remap(Bounds iBounds, Bounds oBounds, Vector3 iPos) =>
        Remap(iBounds.Min, iBounds.Max, oBounds.Min, oBounds.Max, iPos);

    /// <summary>
    /// Clamps the fraction, not the result, so a descending output range works too: 15 mapped from
    /// 0..10 to 100..0 has fraction 1.5, cut to 1, which gives 0.
    /// </summary>
    public static float RemapClamped(float iMin, float iMax, float oMin, float oMax, float value) =>
        Lerp(oMin, oMax, InverseLerpClamped(iMin, iMax, value));

    /// <summary>Interpolates exponentially, as suits a zoom.</summary>
    public static float Eerp(float a, float b, float t) => MathF.Pow(a, 1 - t) * MathF.Pow(b, t);
    /// <summary>
    /// Undoes Eerp: Eerp(1, 4, .5) is 2, and ln(1/2) / ln(1/4) gives .5 back.
    /// </summary>
    public static float InverseEerp(float a, float b, float v) => MathF.Log(a / v) / MathF.Log(a / b);

    /// <summary>
    /// The slope is zero at 0 and 1, and .25 gives .15625. Callers clamp x first, since the curve
    /// turns back outside that range.
    /// </summary>
    public static float Smooth01(float x) => x * x * (3 - 2 * x);
    public static float Smoother01(float x) => x * x * x * (x * (6 * x - 15) + 10);
    public static float SmoothCos01(float x) => .5f - .5f * Cos(PI * x);

    /// <summary>Applies a gamma curve to values up to <paramref name="absmax"/>, keeping their sign.</summary>
    public static float Gamma(float value, float absmax, float gamma) =>
        Abs(value) > absmax ? value : MathF.CopySign(absmax * Pow(Abs(value) / absmax, gamma), value);

    /// <summary>One frame of following a target like a critically damped spring.</summary>
    public static float SmoothDamp(float current, float target, ref float velocity, float smoothTime, float maxSpeed = Infinity) =>
        SmoothDamp(current, target, ref velocity, smoothTime, maxSpeed, Time.Delta);

    /// <summary>One step of following a target like a critically damped spring. It never passes the target.</summary>
    public static float SmoothDamp(float current, float target, ref float velocity, float smoothTime, float maxSpeed, float deltaTime)
    {
        // Keeps the division below finite when the smoothing time is zero or negative.
        smoothTime = Max(.0001f, smoothTime);
        var omega = 2 / smoothTime;
        var x = omega * deltaTime;
        // Approximates e^-x without an exponential: x = 1 gives 1 / 2.715, about .368.
        var decay = 1 / (1 + x + .48f * x * x + .235f * x * x * x);
        // Capping the distance limits the speed; current - change then serves as a nearer,
        // temporary target.
        var change = Clamp(current - target, -maxSpeed * smoothTime, maxSpeed * smoothTime);
        var pull = (velocity + omega * change) * deltaTime;
        // From 0 to 10 at rest, with smoothTime 1 and deltaTime .5, change and pull are both -10,
        // so output is 10 - 20 * .368, about 2.63.
        var output = current - change + (change + pull) * decay;
        // Compares against the real target, not the capped one. On passing it, the value lands
        // there and the velocity is dropped, so no overshoot carries into the next step.
        var hasPassed = (target > current) == (output > target);
        velocity = hasPassed ? 0 : (velocity - omega * pull) * decay;
        return hasPassed ? target : output;
    }
}
