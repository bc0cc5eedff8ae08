namespace Engine;

/// <summary>The sorting layers in draw order.</summary>
public static class SortingLayers
{
    private static readonly List<string> s_names = ["Default", "Shelves", "UI", "Tutorial"];
    public static int IndexOf(string name) => Math.Max(0, s_names.IndexOf(name));
    public static IReadOnlyList<string> Names => s_names;
}

/// <summary>Something that the camera sees, sorted by layer, then order, then age.</summary>
public abstract class Visual : Component, ITinted
{
    private string _layer = "Default";

    public string SortingLayer { get => _layer; set => (_layer, LayerIndex) = (value, SortingLayers.IndexOf(value)); }
    internal int LayerIndex { get; private set; }
    public int SortingOrder { get; set; }
    public Color Color { get; set; } = Color.White;
    /// <summary>Hidden without being switched off.</summary>
    public bool Visible { get; set; } = true;
    /// <summary>The box around it in world units.</summary>
    public abstract Area Bounds { get; }
    protected internal abstract void Draw(DrawContext context);
}

/// <summary>A sprite in the world.</summary>
public sealed partial class SpriteRenderer : Visual
{
    public Sprite? Sprite { get; set; }
    /// <summary>World units at scale one; none shows the sprite's own size. A sprite with borders is sliced to it.</summary>
    public Vector2? Size { get; set; }
    public bool FlipX { get; set; }
    /// <summary>Only drawn where a <see cref="SpriteMask"/> that spans its order lies.</summary>
    public bool Masked { get; set; }

    public Vector2 NaturalSize => Size ?? (Sprite is { } s ? s.Size / s.PixelsPerUnit : Vector2.Zero);

    public override Area Bounds
    {
        get
        {
            var (size, pivot) = (NaturalSize, Sprite?.Pivot ?? new(.5f, .5f));
            return Transform.WorldBounds(new(-size.X * pivot.X, -size.Y * pivot.Y, size.X, size.Y));
        }
    }

    protected internal override void Draw(DrawContext context) { }
}

/// <summary>A shape that lets masked sprites through whose order lies between its back and front order.</summary>
public sealed class SpriteMask : Component
{
    public Sprite? Sprite { get; set; }
    public Vector2? Size { get; set; }
    public string SortingLayer { get; set; } = "Default";
    public int BackOrder { get; set; }
    public int FrontOrder { get; set; }
}

/// <summary>Draws all below it as one unit, sorted by this layer and order.</summary>
public sealed class SortingGroup : Component
{
    public string SortingLayer { get; set; } = "Default";
    public int SortingOrder { get; set; }
}

/// <summary>Text in the world, sorted like a sprite.</summary>
public sealed partial class WorldText : Visual
{
    public string Text { get; set; } = "";
    public TextStyle Style { get; set; } = TextStyle.Label;
    /// <summary>Letter size in picture units; 100 of them are one world unit.</summary>
    public float FontSize { get; set; } = 40;
    public TextAlign Align { get; set; } = TextAlign.Center;
    public override Area Bounds => Transform.WorldBounds(default);
    protected internal override void Draw(DrawContext context) { }
}

public static class BoundsExtensions
{
    /// <summary>The upright box around a local rectangle, in world units.</summary>
    public static Area WorldBounds(this Transform transform, Area local)
    {
        var world = transform.World;
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < 4; i++)
        {
            var corner = Vector3.Transform(new Vector3(i % 2 == 0 ? local.X : local.X + local.Width, i < 2 ? local.Y : local.Y + local.Height, 0), world).XY();
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        }
        return Area.FromCorners(min, max);
    }
}
