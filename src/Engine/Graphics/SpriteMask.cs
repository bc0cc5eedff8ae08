using SkiaSharp;

namespace Engine;

/// <summary>
/// A shape that lets masked sprites through whose order lies between its back and front order. Without a sprite it is
/// a rectangle.
/// </summary>
public sealed class SpriteMask : Component
{
    private static readonly List<SpriteMask> s_active = [];
    private static readonly SKPaint s_cut = new() { BlendMode = SKBlendMode.DstIn };
    private string _layer = "Default";

    public Sprite? Sprite { get; set; }
    /// <summary>The size in world units at scale one. Null takes the sprite's own size.</summary>
    public Vector2? Size { get; set; }
    public string SortingLayer
    {
        get => _layer;
        set
        {
            _layer = value;
            LayerIndex = SortingLayers.IndexOf(value);
        }
    }

    private int LayerIndex { get; set; }
    /// <summary>Sprites at this order and below are not let through.</summary>
    public int BackOrder { get; set; }
    public int FrontOrder { get; set; }

    protected internal override void OnEnabled() => s_active.Add(this);
    protected internal override void OnDisabled() => s_active.Remove(this);

    /// <summary>True if any mask lets this visual through.</summary>
    internal static bool Shows(Visual thing)
    {
        foreach (var mask in s_active)
            if (mask.Spans(thing)) return true;
        return false;
    }

    /// <summary>Erases all of the canvas's current layer that lies outside the visual's masks.</summary>
    internal static void Cut(DrawContext context, Visual thing)
    {
        var layer = context.Canvas.SaveLayer(s_cut);
        foreach (var mask in s_active)
            if (mask.Spans(thing)) mask.DrawShape(context);
        context.Canvas.RestoreToCount(layer);
    }

    private bool Spans(Visual thing) =>
        LayerIndex == thing.LayerIndex && BackOrder < thing.SortingOrder && thing.SortingOrder <= FrontOrder;

    private void DrawShape(DrawContext context)
    {
        context.Place(Transform);
        var size = Size ?? (Sprite is { } s ? s.Size / s.PixelsPerUnit : Vector2.One);
        var pivot = Sprite?.Pivot ?? new(.5f);
        var area = new Area(-size.X * pivot.X, -size.Y * pivot.Y, size.X, size.Y).Turned();
        if (Sprite is { } sprite) SpritePainter.Simple(context, sprite, area, Tint.None);
        else context.Canvas.DrawRect(area, Tint.None.ForShape());
    }
}
