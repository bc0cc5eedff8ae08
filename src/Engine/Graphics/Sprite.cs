using SkiaSharp;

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
    public bool IsSliced => Border != default;

    internal PictureSource? Source { get; init; }
    public override string ToString() => Name;
}

/// <summary>Where a sprite's pixels come from.</summary>
internal abstract class PictureSource
{
    /// <summary>The picture for about this many pixels to a picture unit, drawn once and kept.</summary>
    public abstract Raster At(float scale);
}

/// <summary>
/// Pixels of a picture at one scale. They have an empty rim of <see cref="Rim"/> pixels, which keeps turned and shifted
/// edges smooth.
/// </summary>
internal sealed class Raster(SKImage image, float scale)
{
    public const int Rim = 1;
    public SKImage Image { get; } = image;
    public float Scale { get; } = scale;
    public long Bytes { get; } = image.Info.BytesSize64;
    public int LastUsed { get; set; }
}
