namespace Engine;

/// <summary>
/// A picture with a size of its own, drawn from SVG once for the size it is shown at. <see cref="Art"/> finds them by name.
/// </summary>
public sealed class Sprite(string name, Vector2 size, float pixelsPerUnit = 100)
{
    private readonly Dictionary<(Vector2 Size, float CornerScale), PictureSource> _sliced = [];
    private Dictionary<int, Sprite>? _turned;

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
    internal Sprite Turned(int degrees)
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
