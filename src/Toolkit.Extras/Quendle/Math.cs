namespace Quendle;

/// <summary>
/// Single-precision maths. Unlike the runtime's, nothing here throws for crossed bounds. This file has the elementary functions.
/// </summary>
public static class Math
{
    public const float TWO_PI = 6.2831855f;
    public const float PI = 3.1415927f;
    public const float PI_2 = 1.5707964f;
    public const float PI_3 = 1.0471976f;
    public const float PI_4 = .7853982f;
    public const float PI_8 = .3926991f;
    public const float PI_16 = .19634955f;
    public const float THREE_PI_2 = 4.712389f;
    public const float E = 2.7182817f;
    public const float GOLDEN_RATIO = 1.618034f;
    public const float SQRT2 = 1.4142135f;
    public const float RSQRT2 = .70710677f;
    public const float DEG_TO_RAD = .017453292f;
    public const float RAD_TO_DEG = 57.29578f;
    public const double DBL_EPSILON = 9.99999943962493e-11;
    public const float Infinity = float.PositiveInfinity;
    public const float NegativeInfinity = float.NegativeInfinity;

    public static readonly float Epsilon = float.Epsilon;

    public static float Sqrt(float value) => MathF.Sqrt(value);
    public static Vector2 Sqrt(Vector2 value) => Vector2.SquareRoot(value);
    public static Vector3 Sqrt(Vector3 value) => Vector3.SquareRoot(value);
    public static Vector4 Sqrt(Vector4 value) => Vector4.SquareRoot(value);

    /// <summary>The smallest int stays itself.</summary>
    public static int Abs(int value) => value < 0 ? unchecked(-value) : value;
    public static float Abs(float value) => MathF.Abs(value);
    public static Vector2 Abs(Vector2 value) => Vector2.Abs(value);
    public static Vector3 Abs(Vector3 value) => Vector3.Abs(value);
    public static Vector4 Abs(Vector4 value) => Vector4.Abs(value);

    public static float Pow(float value, float exponent) => (float)double.Pow(value, exponent);
    public static float Exp(float power) => (float)double.Exp(power);
    public static float Log(float value, float @base) => (float)double.Log(value, @base);
    public static float Log(float value) => (float)double.Log(value);
    public static float Log10(float value) => (float)double.Log10(value);

    public static float Cos(float angRad) => (float)double.Cos(angRad);
    public static float Sin(float angRad) => (float)double.Sin(angRad);
    public static float Tan(float angRad) => (float)double.Tan(angRad);
    public static float Acos(float value) => (float)double.Acos(value);
    public static float Asin(float value) => (float)double.Asin(value);
    public static float Atan(float value) => (float)double.Atan(value);
    public static float Atan2(float y, float x) => (float)double.Atan2(y, x);
    public static float Csc(float angRad) => 1 / Sin(angRad);
    public static float Sec(float angRad) => 1 / Cos(angRad);
    public static float Cot(float angRad) => 1 / Tan(angRad);

    /// <summary>The versine.</summary>
    public static float Ver(float angRad) => 1 - Cos(angRad);
    /// <summary>The coversine.</summary>
    public static float Cvs(float angRad) => 1 - Sin(angRad);
    /// <summary>The chord.</summary>
    public static float Crd(float angRad) => 2 * Sin(angRad * .5f);

    public static float Cosh(float x) => (float)double.Cosh(x);
    public static float Sinh(float x) => (float)double.Sinh(x);
    public static float Tanh(float x) => (float)double.Tanh(x);
    public static float Acosh(float x) => Log(x + Sqrt(x * x - 1));
    public static float Asinh(float x) => Log(x + Sqrt(x * x + 1));
    public static float Atanh(float x) => (float)(.5 * double.Log((1 + x) / (1 - x)));

    /// <summary>True if the two differ by less than a millionth of the larger one.</summary>
    public static bool Approximately(float a, float b) => Abs(b - a) < Max(.000001f * Max(Abs(a), Abs(b)), 8 * Epsilon);
    public static bool Approximately(Vector2 a, Vector2 b) => Approximately(a.X, b.X) && Approximately(a.Y, b.Y);
    public static bool Approximately(Vector3 a, Vector3 b) => Approximately(a.XY(), b.XY()) && Approximately(a.Z, b.Z);
    public static bool Approximately(Vector4 a, Vector4 b) => Approximately(a.AsVector3(), b.AsVector3()) && Approximately(a.W, b.W);
    public static bool Approximately(Color a, Color b) => Approximately(new Vector4(a.R, a.G, a.B, a.A), new Vector4(b.R, b.G, b.B, b.A));

    /// <summary>The direction of a vector. Angles are radians unless a flag says otherwise.</summary>
    public static float Angle(Vector2 v) => Angle(v.X, v.Y);
    public static float Angle(float x, float y) => MathF.Atan2(y, x);

    /// <summary>The unsigned angle between two vectors; a right angle if one of them is zero.</summary>
    public static float AngleBetween(Vector3 a, Vector3 b) => MathF.Acos(ClampNeg1To1(Vector3.Dot(Near.Unit(a), Near.Unit(b))));
    public static float AngleBetween(Vector2 a, Vector2 b) => AngleBetween(a.WithZ(), b.WithZ());

    /// <summary>The same angle in [−π, π), or in [−180, 180).</summary>
    public static float NormalizeAngle(float angle, bool useRadians = true)
    {
        var half = useRadians ? PI : 180;
        return Wrap(angle + half, 2 * half) - half;
    }

    public static float ClampIn180(float a, bool bUseRadians = false) => NormalizeAngle(a, bUseRadians);

    /// <summary>The same angle in [0, 360), or in [0, 2π).</summary>
    public static float ClampIn360(float a, bool bUseRadians = false)
    {
        var angle = NormalizeAngle(a, bUseRadians);
        return angle >= 0 ? angle : angle + (bUseRadians ? TWO_PI : 360);
    }

    /// <summary>The shortest signed turn from a to b.</summary>
    public static float DeltaAngle(float a, float b) => Repeat(b - a + PI, TWO_PI) - PI;

    /// <summary>Interpolates the short way round, with t clamped.</summary>
    public static float LerpAngle(float aRad, float bRad, float t)
    {
        var turn = Repeat(bRad - aRad, TWO_PI);
        return aRad + (turn > PI ? turn - TWO_PI : turn) * Clamp01(t);
    }

    public static float InverseLerpAngle(float a, float b, float v)
    {
        var turn = DeltaAngle(a, b);
        var halfway = a + turn / 2;
        return InverseLerpClamped(a, a + turn, halfway + DeltaAngle(halfway, v));
    }

    public static float SmoothDampAngle(float current, float target, ref float velocity, float smoothTime, float maxSpeed = Infinity) =>
        SmoothDampAngle(current, target, ref velocity, smoothTime, maxSpeed, Time.Delta);

    public static float SmoothDampAngle(float current, float target, ref float velocity, float smoothTime,
        float maxSpeed, float deltaTime) =>
        SmoothDamp(current, current + DeltaAngle(current, target), ref velocity, smoothTime, maxSpeed, deltaTime);

    /// <summary>Interpolates direction and length separately. It does not look for the short way round.</summary>
    public static Vector2 Slerp(Vector2 from, Vector2 to, float t)
    {
        var angle = NormalizeAngle(Lerp(Atan2(from.Y, from.X), Atan2(to.Y, to.X), t));
        return Lerp(from.Length(), to.Length(), t) * new Vector2(Cos(angle), Sin(angle));
    }

    /// <summary>The same as <see cref="Slerp"/>: despite the name, t is not clamped.</summary>
    public static Vector2 SlerpClamped(Vector2 from, Vector2 to, float t) => Slerp(from, to, t);

    /// <summary>Reflects a vector off a surface. The normal must have length one.</summary>
    public static Vector2 Reflect(Vector2 v, Vector2 normal) => Vector2.Reflect(v, normal);

    /// <summary>Mirrors a vector across the line along an axis of any length.</summary>
    public static Vector2 Mirror(Vector2 v, Vector2 axis) => 2 * (Vector2.Dot(v, axis) / axis.LengthSquared()) * axis - v;
    public static void Mirror(ref Vector2 v, Vector2 axis) => v = Mirror(v, axis);

    /// <summary>Interpolates linearly. Like all here that do not say otherwise, it does not clamp t.</summary>
    public static float Lerp(float a, float b, float t) => b * t + (1 - t) * a;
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
    public static float InverseLerpSafe(float a, float b, float value) => b - a == 0 ? 0 : InverseLerp(a, b, value);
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

    public static float RemapClamped(float iMin, float iMax, float oMin, float oMax, float value) =>
        Lerp(oMin, oMax, InverseLerpClamped(iMin, iMax, value));

    /// <summary>Interpolates exponentially, as suits a zoom.</summary>
    public static float Eerp(float a, float b, float t) => MathF.Pow(a, 1 - t) * MathF.Pow(b, t);
    public static float InverseEerp(float a, float b, float v) => MathF.Log(a / v) / MathF.Log(a / b);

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
        smoothTime = Max(.0001f, smoothTime);
        var omega = 2 / smoothTime;
        var x = omega * deltaTime;
        var decay = 1 / (1 + x + .48f * x * x + .235f * x * x * x);
        var change = Clamp(current - target, -maxSpeed * smoothTime, maxSpeed * smoothTime);
        var pull = (velocity + omega * change) * deltaTime;
        var output = current - change + (change + pull) * decay;
        var hasPassed = (target > current) == (output > target);
        velocity = hasPassed ? 0 : (velocity - omega * pull) * decay;
        return hasPassed ? target : output;
    }

    /// <summary>The lower bound is tested first: with crossed bounds, a value below min gives min and every other one max.</summary>
    public static int Clamp(int value, int min, int max) => value < min ? min : value > max ? max : value;
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;
    public static Vector2 Clamp(Vector2 v, Vector2 min, Vector2 max) => new(Clamp(v.X, min.X, max.X), Clamp(v.Y, min.Y, max.Y));
    public static Vector3 Clamp(Vector3 v, Vector3 min, Vector3 max) => new(Clamp(v.XY(), min.XY(), max.XY()), Clamp(v.Z, min.Z, max.Z));

    public static Vector4 Clamp(Vector4 v, Vector4 min, Vector4 max) =>
        new(Clamp(v.AsVector3(), min.AsVector3(), max.AsVector3()), Clamp(v.W, min.W, max.W));

    public static float Clamp01(float value) => Clamp(value, 0, 1);
    public static Vector2 Clamp01(Vector2 v) => Clamp(v, Vector2.Zero, Vector2.One);
    public static Vector3 Clamp01(Vector3 v) => Clamp(v, Vector3.Zero, Vector3.One);
    public static Vector4 Clamp01(Vector4 v) => Clamp(v, Vector4.Zero, Vector4.One);

    public static float ClampNeg1To1(float value) => Clamp(value, -1, 1);
    public static Vector2 ClampNeg1To1(Vector2 v) => Clamp(v, -Vector2.One, Vector2.One);
    public static Vector3 ClampNeg1To1(Vector3 v) => Clamp(v, -Vector3.One, Vector3.One);
    public static Vector4 ClampNeg1To1(Vector4 v) => Clamp(v, -Vector4.One, Vector4.One);

    public static T Min<T>(T a, T b) where T : INumber<T> => a < b ? a : b;
    public static T Min<T>(T a, T b, T c) where T : INumber<T> => Min(Min(a, b), c);
    public static T Min<T>(T a, T b, T c, T d) where T : INumber<T> => Min(Min(a, b), Min(c, d));
    public static float Min(Vector2 v) => Min(v.X, v.Y);
    public static float Min(Vector3 v) => Min(v.X, v.Y, v.Z);
    public static float Min(Vector4 v) => Min(v.X, v.Y, v.Z, v.W);

    /// <summary>The largest int for an empty array.</summary>
    public static int Min(int[] values) => values.Length == 0 ? int.MaxValue : values.Min();
    /// <summary>NaN if any value is NaN, and at most the largest finite float.</summary>
    public static float Min(float[] values) => values.Length == 0 ? float.MaxValue : MathF.Min(values.Min(), float.MaxValue);

    public static T Max<T>(T a, T b) where T : INumber<T> => a > b ? a : b;
    public static T Max<T>(T a, T b, T c) where T : INumber<T> => Max(Max(a, b), c);
    public static T Max<T>(T a, T b, T c, T d) where T : INumber<T> => Max(Max(a, b), Max(c, d));
    public static float Max(Vector2 v) => Max(v.X, v.Y);
    public static float Max(Vector3 v) => Max(v.X, v.Y, v.Z);
    public static float Max(Vector4 v) => Max(v.X, v.Y, v.Z, v.W);

    /// <summary>The smallest int for an empty array.</summary>
    public static int Max(int[] values) => values.Length == 0 ? int.MinValue : values.Max();
    /// <summary>Ignores NaN unless all values are NaN. Throws for an empty array.</summary>
    public static float Max(float[] values) => values.Max();

    public static float Floor(float value) => MathF.Floor(value);
    public static Vector2 Floor(Vector2 v) => new(Floor(v.X), Floor(v.Y));
    public static Vector3 Floor(Vector3 v) => new(Floor(v.XY()), Floor(v.Z));
    public static Vector4 Floor(Vector4 v) => new(Floor(v.AsVector3()), Floor(v.W));

    public static float Ceil(float value) => MathF.Ceiling(value);
    public static Vector2 Ceil(Vector2 v) => -Floor(-v);
    public static Vector3 Ceil(Vector3 v) => -Floor(-v);
    public static Vector4 Ceil(Vector4 v) => -Floor(-v);

    /// <summary>Rounds to the nearest integer, ties to even.</summary>
    public static float Round(float value) => MathF.Round(value);
    public static Vector2 Round(Vector2 v) => Vector2.Round(v);
    public static Vector3 Round(Vector3 v) => Vector3.Round(v);
    public static Vector4 Round(Vector4 v) => Vector4.Round(v);

    /// <summary>Rounds to the nearest multiple of the interval, ties to even.</summary>
    public static float Round(float value, float snapInterval) => Round(value / snapInterval) * snapInterval;
    public static Vector2 Round(Vector2 v, float snapInterval) => Round(v / snapInterval) * snapInterval;
    public static Vector3 Round(Vector3 v, float snapInterval) => Round(v / snapInterval) * snapInterval;
    public static Vector4 Round(Vector4 v, float snapInterval) => Round(v / snapInterval) * snapInterval;

    public static int FloorToInt(float value) => (int)Floor(value);
    public static Vector2Int FloorToInt(Vector2 v) => ToInt(Floor(v));
    public static Vector3Int FloorToInt(Vector3 v) => ToInt(Floor(v));

    public static int CeilToInt(float value) => (int)Ceil(value);
    public static Vector2Int CeilToInt(Vector2 v) => ToInt(Ceil(v));
    public static Vector3Int CeilToInt(Vector3 v) => ToInt(Ceil(v));

    public static int RoundToInt(float value) => (int)Round(value);
    public static Vector2Int RoundToInt(Vector2 v) => ToInt(Round(v));
    public static Vector3Int RoundToInt(Vector3 v) => ToInt(Round(v));

    private static Vector2Int ToInt(Vector2 v) => new((int)v.X, (int)v.Y);
    private static Vector3Int ToInt(Vector3 v) => new((int)v.X, (int)v.Y, (int)v.Z);

    /// <summary>What happens to a value outside its range. <c>Oblivion</c> leaves it as it is.</summary>
    public enum WrapMode { Oblivion, Clamp, Loop, PingPong }

    /// <summary>Loops a value into [0, length].</summary>
    public static float Repeat(float value, float length) => Clamp(value - Floor(value / length) * length, 0, length);

    /// <summary>Runs from 0 up to the length and back as t grows.</summary>
    public static float PingPong(float t, float length) => length == 0 ? 0 : length - Abs(Repeat(t, 2 * length) - length);

    /// <summary>Loops a number into [0, max).</summary>
    public static T Wrap<T>(T value, T max) where T : INumber<T>
    {
        var rest = value % max;
        return rest < T.Zero ? rest + max : rest;
    }

    /// <summary>Loops a number into [min, max); min when the range is empty.</summary>
    public static T Wrap<T>(T value, T max, T min) where T : INumber<T> => max == min ? min : Wrap(value - min, max - min) + min;

    /// <summary>An index into <paramref name="max"/> elements.</summary>
    public static int WrapIndex(WrapMode mode, int value, int max) => mode switch
    {
        WrapMode.Clamp => Clamp(value, 0, max - 1),
        WrapMode.Loop => Wrap(value, max),
        WrapMode.PingPong => (int)PingPong(value, max - 1),
        _ => value,
    };

    /// <summary>Brings a whole number into its range. Clamping and ping-pong include <paramref name="max"/>.</summary>
    public static float Wrap(WrapMode mode, int value, int max, int min = 0) => mode switch
    {
        WrapMode.Clamp => Clamp(value, min, max),
        WrapMode.Loop => Wrap(value, max, min),
        WrapMode.PingPong => min + (int)PingPong(value - min, max - min),
        _ => value,
    };

    /// <summary>Brings a number into its range. Clamping and ping-pong end at <paramref name="max"/> − 1.</summary>
    public static float Wrap(WrapMode mode, float value, float max, float min = 0) => mode switch
    {
        WrapMode.Clamp => Clamp(value, min, max - 1),
        WrapMode.Loop => Wrap(value, max, min),
        WrapMode.PingPong => min + (int)PingPong(value - min, max - min - 1),
        _ => value,
    };
}
