/*
 * Holds three floats and converts implicitly to and from Vector3, so an RVector3 on the right of
 * an operator enters as a Vector3. Results are new values; neither operand changes.
 */
namespace Vantle;

/// <summary>A <see cref="Vector3"/> with plain fields, for records. Operators work on the components that both sides have.</summary>
[Serializable]
public struct RVector3(float xx, float yy, float zz) : IEquatable<RVector3>
{
    public float x = xx;
    public float y = yy;
    public float z = zz;

    public static RVector3 zero => default;

    public readonly bool Equals(RVector3 other) => x == other.x && y == other.y && z == other.z;

    public static implicit operator Vector3(RVector3 v) => new(v.x, v.y, v.z);
    public static implicit operator RVector3(Vector3 v) => new(v.X, v.Y, v.Z);

    /// <summary>
    /// The four Vector2 operators carry z over from a, as if b had 0 there for + and - and 1 for *
    /// and /: (1, 2, 3) * (2, 2) gives (2, 4, 3).
    /// </summary>
    public static RVector3 operator +(RVector3 a, Vector2 b) => new(a.x + b.X, a.y + b.Y, a.z);
    public static RVector3 operator -(RVector3 a, Vector2 b) => new(a.x - b.X, a.y - b.Y, a.z);
    public static RVector3 operator *(RVector3 a, Vector2 b) => new(a.x * b.X, a.y * b.Y, a.z);
    public static RVector3 operator /(RVector3 a, Vector2 b) => new(a.x / b.X, a.y / b.Y, a.z);

    public static RVector3 operator +(RVector3 a, Vector3 b) => new(a.x + b.X, a.y + b.Y, a.z + b.Z);
    public static RVector3 operator -(RVector3 a, Vector3 b) => new(a.x - b.X, a.y - b.Y, a.z - b.Z);
    public static RVector3 operator *(RVector3 a, Vector3 b) => new(a.x * b.X, a.y * b.Y, a.z * b.Z);
    /// <summary>
    /// A component of 0 in b gives Infinity or NaN in that place, not an exception.
    /// </summary>
    public static RVector3 operator /(RVector3 a, Vector3 b) => new(a.x / b.X, a.y / b.Y, a.z / b.Z);
}
