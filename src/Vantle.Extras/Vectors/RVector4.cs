/*
 * Holds four floats and converts implicitly to and from Vector4. Its operators come in three sets,
 * for a Vector2, a Vector3 or a Vector4 on the right; another RVector4 uses the last set through
 * its conversion. Components that b lacks are carried over from a, and the result is a new value.
 */
namespace Vantle;

/// <summary>A <see cref="Vector4"/> with plain fields, for records. Operators work on the components that both sides have.</summary>
[Serializable]
public struct RVector4(float xx, float yy, float zz, float ww) : IEquatable<RVector4>
{
    public float x = xx;
    public float y = yy;
    public float z = zz;
    public float w = ww;

    public static RVector4 zero => default;

    public readonly bool Equals(RVector4 other) => x == other.x && y == other.y && z == other.z && w == other.w;

    public static implicit operator Vector4(RVector4 v) => new(v.x, v.y, v.z, v.w);
    public static implicit operator RVector4(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    public static RVector4 operator +(RVector4 a, Vector2 b) => new(a.x + b.X, a.y + b.Y, a.z, a.w);
    public static RVector4 operator -(RVector4 a, Vector2 b) => new(a.x - b.X, a.y - b.Y, a.z, a.w);
    public static RVector4 operator *(RVector4 a, Vector2 b) => new(a.x * b.X, a.y * b.Y, a.z, a.w);
    /// <summary>
    /// Here z and w are copied, not divided: (8, 6, 4, 2) / (2, 3) gives (4, 2, 4, 2).
    /// </summary>
    public static RVector4 operator /(RVector4 a, Vector2 b) => new(a.x / b.X, a.y / b.Y, a.z, a.w);

    public static RVector4 operator +(RVector4 a, Vector3 b) => new(a.x + b.X, a.y + b.Y, a.z + b.Z, a.w);
    public static RVector4 operator -(RVector4 a, Vector3 b) => new(a.x - b.X, a.y - b.Y, a.z - b.Z, a.w);
    public static RVector4 operator *(RVector4 a, Vector3 b) => new(a.x * b.X, a.y * b.Y, a.z * b.Z, a.w);
    /// <summary>
    /// With a Vector3 just w is copied: (8, 6, 4, 2) / (2, 3, 4) gives (4, 2, 1, 2).
    /// </summary>
    public static RVector4 operator /(RVector4 a, Vector3 b) => new(a.x / b.X, a.y / b.Y, a.z / b.Z, a.w);

    public static RVector4 operator +(RVector4 a, Vector4 b) => new(a.x + b.X, a.y + b.Y, a.z + b.Z, a.w + b.W);
    public static RVector4 operator -(RVector4 a, Vector4 b) => new(a.x - b.X, a.y - b.Y, a.z - b.Z, a.w - b.W);
    public static RVector4 operator *(RVector4 a, Vector4 b) => new(a.x * b.X, a.y * b.Y, a.z * b.Z, a.w * b.W);
    /// <summary>
    /// W of b counts here, so a 0 there makes w Infinity or NaN.
    /// </summary>
    public static RVector4 operator /(RVector4 a, Vector4 b) => new(a.x / b.X, a.y / b.Y, a.z / b.Z, a.w / b.W);
}
