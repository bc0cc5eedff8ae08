namespace Engine;

/// <summary>
/// A picture with a size of its own, drawn from SVG once for the size it is shown at. <see cref="Art"/> finds them by name.
/// </summary>
public sealed class Sprite(string name, Vector2 size, float pixelsPerUnit = 100)
{
    public string Name { get; } = name;
    /// <summary>Size in picture units, which are also the interface's units.</summary>
    public Vector2 Size { get; } = size;
    /// <summary>Picture units to one world unit.</summary>
    public float PixelsPerUnit { get; } = pixelsPerUnit;
    /// <summary>The point that sits on the object's position, as a share of the size, y up.</summary>
    public Vector2 Pivot { get; init; } = new(.5f, .5f);
    /// <summary>Sides that keep their width when the picture is stretched as nine slices.</summary>
    public Insets Border { get; init; }

    internal PictureSource? Source { get; init; }
    public override string ToString() => Name;
}

/// <summary>Where a sprite's pixels come from; filled by the asset room.</summary>
internal abstract class PictureSource
{
    /// <summary>The picture at this many pixels to a picture unit, drawn once and kept.</summary>
    public abstract SkiaSharp.SKImage? At(float scale);
}
