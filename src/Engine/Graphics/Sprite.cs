using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture with a size of its own, drawn from SVG once for the size it is shown at. <see cref="Art"/> finds them by name.
/// </summary>
public sealed class Sprite(string name, Vector2 size, float pixelsPerUnit = 100)
{
    private readonly Dictionary<(Vector2 Size, float CornerScale), PictureSource> _sliced = [];
    private Dictionary<float, Sprite>? _turned;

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

    /// <summary>A new sprite that is white where this one is empty, and empty elsewhere. Throws if this one has no picture.</summary>
    public Sprite Stencil() => new(Name, Size, PixelsPerUnit)
    {
        Pivot = Pivot,
        Border = Border,
        Source = new StencilPicture(Source ?? throw new InvalidOperationException($"The sprite \"{Name}\" has no picture"), Size),
    };

    /// <summary>This sprite turned anticlockwise, on a field that is as large as that needs. Every angle is kept.</summary>
    internal Sprite Turned(float degrees)
    {
        degrees = (degrees % 360 + 360) % 360;
        if (Source == null || degrees == 0) return this;
        _turned ??= [];
        if (_turned.TryGetValue(degrees, out var known)) return known;
        return _turned[degrees] = new(Name, TurnedPicture.FieldOf(Size, degrees)) { Source = new TurnedPicture(Source, Size, degrees) };
    }

    /// <summary>This sprite stretched to a size as nine slices. Null for a sprite without a picture.</summary>
    internal PictureSource? Sliced(Vector2 size, float cornerScale)
    {
        if (Source == null) return null;
        if (_sliced.TryGetValue((size, cornerScale), out var known)) return known;
        return _sliced[(size, cornerScale)] = new SlicedPicture(this, size, cornerScale);
    }

    public override string ToString() => Name;
}

/// <summary>A white field out of which the shape of a drawing is cut, its faintest parts included.</summary>
internal sealed class StencilPicture(PictureSource source, Vector2 size) : PictureSource(size)
{
    private static readonly SKColorFilter s_opaque =
        SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 255, 0]);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.DrawColor(SKColors.White);
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstOut, ColorFilter = s_opaque };
        var saved = canvas.SaveLayer(cut);
        source.DrawWhole(canvas);
        canvas.RestoreToCount(saved);
    }
}

/// <summary>A drawing turned anticlockwise about its middle, on the upright field that holds it.</summary>
internal sealed class TurnedPicture(PictureSource source, Vector2 unturned, float degrees) : PictureSource(FieldOf(unturned, degrees))
{
    public static Vector2 FieldOf(Vector2 size, float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return size * MathF.Abs(cos) + new Vector2(size.Y, size.X) * MathF.Abs(sin);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Translate(Size.X / 2, Size.Y / 2);
        canvas.RotateDegrees(-degrees);
        canvas.Translate(-unturned.X / 2, -unturned.Y / 2);
        source.DrawWhole(canvas);
    }
}
