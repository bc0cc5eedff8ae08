namespace tovik_sdk.Scripts.ExtensionMethods;

/// <summary>Single components, distances and random points in the plane.</summary>
public static class Vector2Extensions
{
    public static Vector2 With(this Vector2 v, float? x = null, float? y = null) => new(x ?? v.X, y ?? v.Y);
    public static Vector2 Add(this Vector2 v, float x = 0, float y = 0) => v + new Vector2(x, y);
    public static Vector2 Multiply(this Vector2 v, float mX = 1, float mY = 1) => v * new Vector2(mX, mY);

    /// <summary>True also at exactly the range.</summary>
    public static bool InRangeOf(this Vector2 v, Vector2 target, float range) => Vector2.DistanceSquared(v, target) <= range * range;

    /// <summary>A point of a ring, evenly spread over its area, from the shared random sequence.</summary>
    public static Vector2 RandomPointInAnnulus(this Vector2 origin, float minRadius, float maxRadius)
    {
        var (sin, cos) = MathF.SinCos(Dice.Value * MathF.Tau);
        var radius = MathF.Sqrt(Dice.Range(minRadius * minRadius, maxRadius * maxRadius));
        return origin + radius * new Vector2(cos, sin);
    }
}
