using SkiaSharp;

namespace Engine;

/// <summary>Draws sprites into rectangles of the placed canvas, in each way that a picture can fill one.</summary>
internal static class SpritePainter
{
    private static readonly SKSamplingOptions s_smooth = new(SKFilterMode.Linear, SKMipmapMode.None);

    /// <summary>The whole picture, stretched.</summary>
    public static void Simple(DrawContext context, Sprite sprite, SKRect to, SKPaint paint)
    {
        if (sprite.Source is not { } source || to.Width <= 0 || to.Height <= 0 || !context.Sees(to)) return;
        var (x, y) = (to.Width / sprite.Size.X, to.Height / sprite.Size.Y);
        var raster = source.At(MathF.Max(x * context.PixelScales.X, y * context.PixelScales.Y));
        (x, y) = (x / raster.Scale, y / raster.Scale); // units to a pixel
        context.Canvas.DrawImage(raster.Image, SKRect.Create(
            to.Left - Raster.Rim * x, to.Top - Raster.Rim * y, raster.Image.Width * x, raster.Image.Height * y), s_smooth, paint);
    }

    /// <summary>Nine slices: corners keep their shape, at this many rectangle units to a picture unit.</summary>
    public static void Sliced(DrawContext context, Sprite sprite, SKRect to, float cornerScale, SKPaint paint)
    {
        if (sprite.Source is not { } source || to.Width <= 0 || to.Height <= 0 || !context.Sees(to)) return;
        var border = sprite.Border;
        // Corners that do not fit shrink together, so that a low button keeps its round ends.
        cornerScale = MathF.Min(cornerScale, MathF.Min(to.Width / MathF.Max(border.Horizontal, 1), to.Height / MathF.Max(border.Vertical, 1)));
        var raster = source.At(cornerScale * context.PixelScale);
        var (unit, scale) = (cornerScale / raster.Scale, raster.Scale);
        var center = new SKRectI(
            Raster.Rim + (int)MathF.Round(border.Left * scale), Raster.Rim + (int)MathF.Round(border.Top * scale),
            Raster.Rim + (int)MathF.Round((sprite.Size.X - border.Right) * scale), Raster.Rim + (int)MathF.Round((sprite.Size.Y - border.Bottom) * scale));
        var canvas = context.Canvas;
        var saved = canvas.Save();
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(unit);
        canvas.DrawImageNinePatch(raster.Image, center,
            new(-Raster.Rim, -Raster.Rim, to.Width / unit + Raster.Rim, to.Height / unit + Raster.Rim), SKFilterMode.Linear, paint);
        canvas.RestoreToCount(saved);
    }

    /// <summary>The picture in its own size again and again, from the lower left corner.</summary>
    public static void Tiled(DrawContext context, Sprite sprite, SKRect to, SKPaint paint)
    {
        if (sprite.Size.X < 1 || sprite.Size.Y < 1) return;
        var canvas = context.Canvas;
        var saved = canvas.Save();
        canvas.ClipRect(to);
        for (var y = to.Bottom; y > to.Top; y -= sprite.Size.Y)
            for (var x = to.Left; x < to.Right; x += sprite.Size.X)
                Simple(context, sprite, new(x, y - sprite.Size.Y, x + sprite.Size.X, y), paint);
        canvas.RestoreToCount(saved);
    }
}
