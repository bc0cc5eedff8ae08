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

/// <summary>An axis-aligned box in space. For flat rectangles use <see cref="Area"/>.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Size)
{
    public Vector3 Extents => Size / 2;
    public Vector3 Min => Center - Extents;
    public Vector3 Max => Center + Extents;

    public static Bounds FromCorners(Vector3 min, Vector3 max) => new((min + max) / 2, max - min);

    /// <summary>A box without depth over a rectangle.</summary>
    public static Bounds Of(Area area, float z = 0) => new(area.Center.WithZ(z), area.Size.WithZ());

    /// <summary>The smallest box that holds both.</summary>
    public Bounds Join(Bounds other) => FromCorners(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
}

/// <summary>Distances from the four sides of something.</summary>
public readonly record struct Insets(float Left, float Bottom, float Right, float Top)
{
    public Insets(float all) : this(all, all, all, all) { }
    public float Horizontal => Left + Right;
    public float Vertical => Bottom + Top;
}
