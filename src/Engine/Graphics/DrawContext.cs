using SkiaSharp;

namespace Engine;

/// <summary>
/// What things draw themselves with. The canvas is placed so that the object's position is (0, 0), one unit is one of
/// the object's own, and y points DOWN, as Skia likes it.
/// </summary>
public sealed class DrawContext
{
    public SKCanvas Canvas { get; internal set; } = null!;
    /// <summary>Alpha of all groups above, to be multiplied with the thing's own.</summary>
    public float Alpha { get; internal set; } = 1;
    /// <summary>Device pixels to one unit here: pictures and letters are made for this size and kept.</summary>
    public float PixelScale { get; internal set; } = 1;
}
