using SkiaSharp;

namespace Engine;

/// <summary>
/// The pixels of a picture at one size, trimmed to what is visible, with a transparent rim that keeps rotated edges smooth.
/// </summary>
internal sealed class Raster
{
    private const float WorthTrimming = .75f;

    private Raster(SKImage image, RasterPlan plan, SKPointI corner, long bytes)
    {
        Image = image;
        Plan = plan;
        Corner = corner;
        Bytes = bytes;
        IsOpaque = image.AlphaType == SKAlphaType.Opaque;
        using var pixels = image.PeekPixels();
        Pixels = (pixels.GetPixels(), pixels.RowBytes);
    }

    public SKImage Image { get; }
    public RasterPlan Plan { get; }
    /// <summary>The size of the untrimmed picture.</summary>
    public SKSizeI Size => Plan.Size;
    /// <summary>Where the image begins in the picture; −1 with its rim.</summary>
    public SKPointI Corner { get; }
    public long Bytes { get; }
    /// <summary>True for a large picture without a transparent pixel.</summary>
    public bool IsOpaque { get; }
    /// <summary>True for a picture that shows nothing. Its image is a single pixel without a rim.</summary>
    public bool IsEmpty => Image.Height == 1;
    public int LastUsed { get; set; }
    /// <summary>The image's first pixel, and the bytes from row to row.</summary>
    public (nint First, int RowBytes) Pixels { get; }

    /// <summary>A single transparent pixel in the place of a picture.</summary>
    public static Raster Empty(RasterPlan plan)
    {
        var pixel = new byte[4];
        return new(SKImage.FromPixelCopy(new SKImageInfo(1, 1), pixel), plan, plan.Part.Location, pixel.Length);
    }

    /// <summary>Takes over the memory of a drawn picture that has a rim of one pixel.</summary>
    public static Raster Of(PixelMemory drawn, SKImageInfo info, RasterPlan plan)
    {
        using var pixels = new SKPixmap(info, drawn.First);
        using var whole = pixels.ExtractSubset(SKRectI.Create(1, 1, plan.Part.Width, plan.Part.Height))!;
        if (IsGround(whole))
        {
            // An opaque image needs no blending.
            using var solid = whole.WithAlphaType(SKAlphaType.Opaque);
            return Of(drawn, info, solid, plan, plan.Part.Location);
        }
        var covered = Covered(pixels);
        using var part = pixels.ExtractSubset(covered)!;
        return Of(drawn, info, part, plan, new(plan.Part.Left + covered.Left - 1, plan.Part.Top + covered.Top - 1));
    }

    /// <summary>The pixels are copied only where that saves much room.</summary>
    private static Raster Of(PixelMemory drawn, SKImageInfo info, SKPixmap part, RasterPlan plan, SKPointI corner)
    {
        if (part.Info.BytesSize >= WorthTrimming * info.BytesSize) return new(drawn.ToImage(part), plan, corner, drawn.Bytes);
        var trimmed = PixelMemory.Take(part.Info);
        using var copy = new SKPixmap(part.Info, trimmed.First);
        part.ReadPixels(copy);
        drawn.Dispose();
        return new(trimmed.ToImage(copy), plan, corner, trimmed.Bytes);
    }

    /// <summary>True if a picture of this size may be drawn pixel by pixel.</summary>
    public bool Fits(Vector2 pixels) => MathF.Abs(Size.Width - pixels.X) <= .51f && MathF.Abs(Size.Height - pixels.Y) <= .51f;

    /// <summary>Where the image lies when the whole picture fills this area.</summary>
    public SKRect Inside(SKRect area)
    {
        var x = area.Width / Size.Width;
        var y = area.Height / Size.Height;
        return SKRect.Create(area.Left + Corner.X * x, area.Top + Corner.Y * y, Image.Width * x, Image.Height * y);
    }

    /// <summary>True for a large opaque picture, such as a background.</summary>
    private static bool IsGround(SKPixmap pixels) => pixels.Width >= 500 && pixels.Height >= 500 && pixels.ComputeIsOpaque();

    /// <summary>The box around all pixels that are not empty, and one more on each side.</summary>
    private static SKRectI Covered(SKPixmap pixels)
    {
        var all = pixels.GetPixelSpan<uint>();
        var width = pixels.Width;
        var height = pixels.Height;
        var left = width;
        var right = 0;
        var top = -1;
        var bottom = 0;
        for (var y = 0; y < height; y++)
        {
            var row = all.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u));
            top = top < 0 ? y : top;
            bottom = y;
        }
        return top < 0 ? new(0, 0, 1, 1) : new(left - 1, top - 1, right + 2, bottom + 2);
    }
}
