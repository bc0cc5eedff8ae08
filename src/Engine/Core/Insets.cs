namespace Engine;

/// <summary>Distances from the four sides of something.</summary>
public readonly record struct Insets(float Left, float Bottom, float Right, float Top)
{
    public Insets(float all) : this(all, all, all, all) { }
    public float Horizontal => Left + Right;
    public float Vertical => Bottom + Top;
}
