using static tovik_sdk.Scripts.ExtensionMethods.EnumTypes;

namespace tovik_sdk.Scripts.ExtensionMethods;

/// <summary>Single components, distances and random points in space.</summary>
public static class Vector3Extensions
{
    public static Vector3 With(this Vector3 v, float? x = null, float? y = null, float? z = null) => new(x ?? v.X, y ?? v.Y, z ?? v.Z);
    public static Vector3 Add(this Vector3 v, float x = 0, float y = 0, float z = 0) => v + new Vector3(x, y, z);
    public static Vector3 Multiply(this Vector3 v, float mX = 1, float mY = 1, float mZ = 1) => v * new Vector3(mX, mY, mZ);

    /// <summary>False at exactly the range.</summary>
    public static bool InRangeOf(this Vector3 v, Vector3 target, float range) => Vector3.DistanceSquared(v, target) < range * range;

    public static bool In2DRangeOf(this Vector3 v, Vector3 target, float range, PlaneType planeType = PlaneType.XZ) =>
        ((v - target) * InPlane(Vector2.One, planeType)).InRangeOf(Vector3.Zero, range);

    /// <summary>A point of a hollow ball, evenly spread over its volume, from the shared random sequence.</summary>
    public static Vector3 RandomPointIn3DAnnulus(this Vector3 origin, float minRadius, float maxRadius)
    {
        var direction = Dice.OnSphere();
        return origin + direction * MathF.Cbrt(Dice.Range(MathF.Pow(minRadius, 3), MathF.Pow(maxRadius, 3)));
    }

    /// <summary>A point of a ring in one plane. Logs its distance from the origin.</summary>
    public static Vector3 RandomPointIn2DAnnulus(this Vector3 origin, float minRadius, float maxRadius, PlaneType planeType = PlaneType.XZ)
    {
        var offset = Vector2.Zero.RandomPointInAnnulus(minRadius, maxRadius);
        Log.Info($"Radius of the random point: {offset.Length()}");
        return origin + InPlane(offset, planeType);
    }

    private static Vector3 InPlane(Vector2 v, PlaneType plane) => plane switch
    {
        PlaneType.XY => new(v.X, v.Y, 0),
        PlaneType.XZ => new(v.X, 0, v.Y),
        _ => new(0, v.X, v.Y),
    };
}

/// <summary>The enumerations of these extensions.</summary>
public static class EnumTypes
{
    public enum PlaneType : byte { XY, XZ, YZ }
}
