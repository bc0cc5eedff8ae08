namespace Engine;

/// <summary>A pair of whole numbers, such as a cell of a grid.</summary>
public readonly record struct Vector2Int(int X, int Y);

/// <summary>Three whole numbers, such as a cell of a grid in space.</summary>
public readonly record struct Vector3Int(int X, int Y, int Z);

public static class VectorExtensions
{
    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);
    public static Vector3 WithZ(this Vector2 v, float z = 0) => new(v, z);
}
