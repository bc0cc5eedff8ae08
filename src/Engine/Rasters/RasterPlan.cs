using SkiaSharp;

namespace Engine;

/// <summary>The pixels to be made of a picture: its size as a whole, and the part of it that is needed.</summary>
internal readonly record struct RasterPlan(SKSizeI Size, SKRectI Part)
{
    private const float Margin = .1f, NearlyAll = .8f, WindowsWorthCutting = 1.3f;

    public static RasterPlan Whole(SKSizeI size) => new(size, SKRectI.Create(size));

    /// <summary>
    /// A plan for the visible share of a picture that is much larger than the window, with a margin for a shaking camera. An empty share
    /// means all of it.
    /// </summary>
    public static RasterPlan For(SKSizeI size, SKRect seen)
    {
        if (seen.IsEmpty || (float)size.Width * size.Height < WindowsWorthCutting * Screen.Width * Screen.Height) return Whole(size);
        seen.Inflate(seen.Width * Margin, seen.Height * Margin);
        var part = new SKRectI(
            Math.Max(0, (int)(seen.Left * size.Width)), Math.Max(0, (int)(seen.Top * size.Height)),
            Math.Min(size.Width, (int)MathF.Ceiling(seen.Right * size.Width)),
            Math.Min(size.Height, (int)MathF.Ceiling(seen.Bottom * size.Height)));
        var isPart = part is { Width: > 0, Height: > 0 } && (float)part.Width * part.Height <= NearlyAll * size.Width * size.Height;
        return isPart ? new(size, part) : Whole(size);
    }

    public int Pixels => Part.Width * Part.Height;

    /// <summary>The same share of the picture with about so many pixels.</summary>
    public RasterPlan ShrunkTo(int pixels)
    {
        var scale = MathF.Sqrt(pixels / (float)Pixels);
        var size = new SKSizeI((int)MathF.Ceiling(Size.Width * scale), (int)MathF.Ceiling(Size.Height * scale));
        var x = size.Width / (float)Size.Width;
        var y = size.Height / (float)Size.Height;
        var part = SKRectI.Ceiling(new SKRect(Part.Left * x, Part.Top * y, Part.Right * x, Part.Bottom * y), outwards: true);
        return new(size, SKRectI.Intersect(part, SKRectI.Create(size)));
    }

    public bool Shows(SKRect seen)
    {
        if (seen.IsEmpty) return Part.Size == Size;
        return Part.Left <= seen.Left * Size.Width + 1 && Part.Top <= seen.Top * Size.Height + 1
            && Part.Right >= seen.Right * Size.Width - 1 && Part.Bottom >= seen.Bottom * Size.Height - 1;
    }
}
