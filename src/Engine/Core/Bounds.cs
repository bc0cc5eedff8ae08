namespace Engine;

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
