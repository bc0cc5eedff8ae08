/*
 * Converts between flat and spatial vectors by dropping or adding Z.
 */
namespace Engine;

public static class VectorExtensions
{
    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);
    public static Vector3 WithZ(this Vector2 v, float z = 0) => new(v, z);
}
