namespace Engine;

/// <summary>A rectangle with y up: (X, Y) is its lower left corner.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X < X + Width && p.Y < Y + Height;
    public static Area FromCorners(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    public Area Join(Area r) => FromCorners(Vector2.Min(Min, r.Min), Vector2.Max(Max, r.Max));
}

/// <summary>Distances from the four sides of something.</summary>
public readonly record struct Insets(float Left, float Bottom, float Right, float Top)
{
    public Insets(float all) : this(all, all, all, all) { }
    public float Horizontal => Left + Right;
    public float Vertical => Bottom + Top;
}

/// <summary>The tolerances that game rules compare numbers with, and small conversions.</summary>
public static class Near
{
    /// <summary>Vectors are equal when their squared difference is below 1e-10.</summary>
    public static bool Equal(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 1e-10f;
    public static bool Equal(Vector2 a, Vector2 b) => (a - b).LengthSquared() < 1e-10f;

    public static bool Equal(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    /// <summary>Length one, or zero for a vector too short to have a direction.</summary>
    public static Vector3 Unit(Vector3 v) => v.Length() > 1e-5f ? Vector3.Normalize(v) : Vector3.Zero;
    public static Vector2 Unit(Vector2 v) => v.Length() > 1e-5f ? Vector2.Normalize(v) : Vector2.Zero;
}

public static class VectorExtensions
{
    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);
    public static Vector3 WithZ(this Vector2 v, float z = 0) => new(v, z);
}
