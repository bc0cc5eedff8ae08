/*
 * Converts degrees to a quaternion, with Y as yaw, X as pitch and Z as roll, and back. The way
 * back may give other angles for the same rotation, as Asin yields only -90 to 90 for X: (100, 0,
 * 0) returns as about (80, 180, 180).
 */
namespace Engine;

/// <summary>Rotations from and to degrees about the three axes.</summary>
public static class Angles
{
    public static Quaternion FromEuler(Vector3 degrees) => degrees == Vector3.Zero
        ? Quaternion.Identity
        : Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(degrees.Y), float.DegreesToRadians(degrees.X),
            float.DegreesToRadians(degrees.Z));

    public static Vector3 ToEuler(Quaternion q)
    {
        if (q.IsIdentity) return Vector3.Zero;
        // Rounding can push the sine just past 1, where Asin would give NaN.
        var sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        if (MathF.Abs(sinX) > .99999f) // looking straight up or down: the other two turns fall together
            return new(Full(MathF.Asin(sinX)), Full(2 * MathF.Atan2(q.Y, q.W)), 0);
        return new(
            Full(MathF.Asin(sinX)),
            Full(MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y))),
            Full(MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z))));
    }

    private static float Full(float radians)
    {
        var degrees = float.RadiansToDegrees(radians);
        // -90 becomes 270; the remainder turns a sum that rounds up to 360 into 0.
        return degrees < 0 ? (degrees + 360) % 360 : degrees;
    }
}
