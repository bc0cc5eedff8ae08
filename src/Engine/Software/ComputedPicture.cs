using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture whose pixels the engine computes anew in each frame. Without a graphics card Skia takes many times as long for what turns.
/// </summary>
/// <param name="Place">Its pixels on the sheet.</param>
/// <param name="First">The address of the first one.</param>
internal readonly record struct ComputedPicture(SKImage Sheet, SKRectI Place, nint First, int RowBytes)
{
    /// <summary>The same picture without its first rows.</summary>
    public ComputedPicture Below(int rows) => this with { First = First + (nint)rows * RowBytes };
}
