/*
 * Holds integer triples and pairs that convert implicitly to and from Vector3Int and Vector2Int.
 * The operators return new values and take those two types on the right, so another RVector3Int or
 * RVector2Int gets there through its conversion. Both structs divide through RVector2Int.Divide,
 * which keeps one rule for zero and overflow. The other operators use plain int arithmetic, whose
 * overflow follows the build's checked setting.
 */
namespace Vantle;

/// <summary>A <see cref="Vector3Int"/> with plain fields, for records. Operators work on the components that both sides have.</summary>
[Serializable]
public struct RVector3Int(int xx, int yy, int zz) : IEquatable<RVector3Int>
{
    public int x = xx;
    public int y = yy;
    public int z = zz;

    public static RVector3Int zero => default;

    public readonly bool Equals(RVector3Int other) => x == other.x && y == other.y && z == other.z;

    public static implicit operator Vector3Int(RVector3Int v) => new(v.x, v.y, v.z);
    public static implicit operator RVector3Int(Vector3Int v) => new(v.X, v.Y, v.Z);

    public static RVector3Int operator +(RVector3Int a, Vector2Int b) => new(a.x + b.X, a.y + b.Y, a.z);
    public static RVector3Int operator -(RVector3Int a, Vector2Int b) => new(a.x - b.X, a.y - b.Y, a.z);
    public static RVector3Int operator *(RVector3Int a, Vector2Int b) => new(a.x * b.X, a.y * b.Y, a.z);
    /// <summary>
    /// A zero divisor affects its own component alone, and z is carried over from a: (7, 8, 9) /
    /// (2, 0) gives (3, 0, 9).
    /// </summary>
    public static RVector3Int operator /(RVector3Int a, Vector2Int b) => new(Divide(a.x, b.X), Divide(a.y, b.Y), a.z);

    public static RVector3Int operator +(RVector3Int a, Vector3Int b) => new(a.x + b.X, a.y + b.Y, a.z + b.Z);
    public static RVector3Int operator -(RVector3Int a, Vector3Int b) => new(a.x - b.X, a.y - b.Y, a.z - b.Z);
    public static RVector3Int operator *(RVector3Int a, Vector3Int b) => new(a.x * b.X, a.y * b.Y, a.z * b.Z);
    public static RVector3Int operator /(RVector3Int a, Vector3Int b) => new(Divide(a.x, b.X), Divide(a.y, b.Y), Divide(a.z, b.Z));

    /// <summary>
    /// The shared method divides as long because int.MinValue / -1 has no int result and would
    /// throw; as long it is 2147483648, which the cast wraps back to int.MinValue. Fractions are
    /// cut toward zero, so -7 / 2 gives -3.
    /// </summary>
    private static int Divide(int a, int b) => RVector2Int.Divide(a, b);
}

/// <summary>A <see cref="Vector2Int"/> with plain fields, for records. Operators work on the components that both sides have.</summary>
[Serializable]
public struct RVector2Int(int xx, int yy) : IEquatable<RVector2Int>
{
    public int x = xx;
    public int y = yy;

    public static RVector2Int zero => default;

    public readonly bool Equals(RVector2Int other) => x == other.x && y == other.y;

    public static implicit operator Vector2Int(RVector2Int v) => new(v.x, v.y);
    public static implicit operator RVector2Int(Vector2Int v) => new(v.X, v.Y);

    public static RVector2Int operator +(RVector2Int a, Vector2Int b) => new(a.x + b.X, a.y + b.Y);
    public static RVector2Int operator -(RVector2Int a, Vector2Int b) => new(a.x - b.X, a.y - b.Y);
    public static RVector2Int operator *(RVector2Int a, Vector2Int b) => new(a.x * b.X, a.y * b.Y);
    public static RVector2Int operator /(RVector2Int a, Vector2Int b) => new(Divide(a.x, b.X), Divide(a.y, b.Y));

    /// <summary>
    /// Z of b is ignored in this group, so the result stays a pair: (1, 2) + (3, 4, 5) gives (4,
    /// 6).
    /// </summary>
    public static RVector2Int operator +(RVector2Int a, Vector3Int b) => new(a.x + b.X, a.y + b.Y);
    public static RVector2Int operator -(RVector2Int a, Vector3Int b) => new(a.x - b.X, a.y - b.Y);
    public static RVector2Int operator *(RVector2Int a, Vector3Int b) => new(a.x * b.X, a.y * b.Y);
    public static RVector2Int operator /(RVector2Int a, Vector3Int b) => new(Divide(a.x, b.X), Divide(a.y, b.Y));

    /// <summary>Never throws: a divisor of 0 gives 0, and an overflow wraps.</summary>
    internal static int Divide(int a, int b) => b == 0 ? 0 : unchecked((int)((long)a / b));
}
