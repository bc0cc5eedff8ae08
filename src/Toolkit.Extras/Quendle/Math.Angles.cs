namespace Quendle;

public static partial class Math
{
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
}
