/*
 * Holds two floats and converts implicitly to and from Vector2 and Vector3, so a record can store
 * it while the code around it works with those types. The operators take an RVector2 on the left
 * and return a new one; neither operand changes.
 */
namespace Vantle;

/// <summary>A <see cref="Vector2"/> with plain fields, for records. Operators work on the components that both sides have.</summary>
[Serializable]
public struct RVector2(float xx, float yy) : IEquatable<RVector2>
{
    public float x = xx;
    public float y = yy;

    public static RVector2 zero => default;

    /// <summary>
    /// Compares exactly, without a tolerance; a NaN component makes a value unequal even to itself.
    /// </summary>
    public readonly bool Equals(RVector2 other) => x == other.x && y == other.y;

    public static implicit operator Vector2(RVector2 v) => new(v.x, v.y);
    public static implicit operator RVector2(Vector2 v) => new(v.X, v.Y);
    public static implicit operator Vector3(RVector2 v) => new(v.x, v.y, 0);
    /// <summary>
    /// Drops Z, so a Vector3 converted to this type and back returns with Z at 0.
    /// </summary>
    public static implicit operator RVector2(Vector3 v) => new(v.X, v.Y);

    public static RVector2 operator +(RVector2 a, Vector2 b) => new(a.x + b.X, a.y + b.Y);
    public static RVector2 operator -(RVector2 a, Vector2 b) => new(a.x - b.X, a.y - b.Y);
    public static RVector2 operator *(RVector2 a, Vector2 b) => new(a.x * b.X, a.y * b.Y);
    /// <summary>
    /// Float division by 0 does not throw: (6, 0) / (0, 0) gives (Infinity, NaN).
    /// </summary>
    public static RVector2 operator /(RVector2 a, Vector2 b) => new(a.x / b.X, a.y / b.Y);

    /// <summary>
    /// Takes b as it stands, with no choice to make between its conversions to Vector2 and Vector3.
    /// </summary>
    public static RVector2 operator +(RVector2 a, RVector2 b) => new(a.x + b.x, a.y + b.y);
    public static RVector2 operator -(RVector2 a, RVector2 b) => new(a.x - b.x, a.y - b.y);
    public static RVector2 operator *(RVector2 a, RVector2 b) => new(a.x * b.x, a.y * b.y);
    public static RVector2 operator /(RVector2 a, RVector2 b) => new(a.x / b.x, a.y / b.y);

    public static RVector2 operator +(RVector2 a, Vector3 b) => new(a.x + b.X, a.y + b.Y);
    public static RVector2 operator -(RVector2 a, Vector3 b) => new(a.x - b.X, a.y - b.Y);
    public static RVector2 operator *(RVector2 a, Vector3 b) => new(a.x * b.X, a.y * b.Y);
    public static RVector2 operator /(RVector2 a, Vector3 b) => new(a.x / b.X, a.y / b.Y);
}
