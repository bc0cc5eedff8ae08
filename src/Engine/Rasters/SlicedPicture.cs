using SkiaSharp;

namespace Engine;

/// <summary>A nine-slice picture stretched to one size. It is cached as one raster, which is cheaper to draw than nine.</summary>
internal sealed class SlicedPicture(Sprite sprite, Vector2 size, float cornerScale) : PictureSource(size)
{
    private float _fittingScale;

    public override bool HasParts => true;

    public override bool TakePart(Transform? asker, SKSizeI size)
    {
        (Part, _fittingScale) = Corners(asker, sprite, Size, cornerScale, size.Width / Size.X, rests: true);
        return Part != null && !Rasters.IsMaking(sprite.Source!);
    }

    protected override void Draw(SKCanvas canvas) => Draw(canvas, sprite, SKRect.Create(Size.X, Size.Y), (Part, _fittingScale), null);

    /// <summary>The raster whose corners have the wanted size; null when it is still to be made.</summary>
    private static (Raster?, float Scale) Corners(
        Transform? asker, Sprite sprite, Vector2 to, float scale, float pixelScale, bool rests)
    {
        // Corners that do not fit shrink together, so that a low button keeps its round ends.
        scale = MathF.Min(scale, MathF.Min(to.X / MathF.Max(sprite.Border.Horizontal, 1), to.Y / MathF.Max(sprite.Border.Vertical, 1)));
        return (sprite.Source?.At(asker, sprite.Size * (scale * pixelScale), rests), scale);
    }

    /// <param name="cornerScale">Units to a picture unit in the corners.</param>
    public static void Draw(DrawContext context, Sprite sprite, SKRect to, float cornerScale, Tint tint)
    {
        var corners = Corners(context.Thing, sprite, new(to.Width, to.Height), cornerScale, context.PixelScale, context.Rests);
        Draw(context.Canvas, sprite, to, corners, tint.ForPicture());
    }

    private static void Draw(SKCanvas canvas, Sprite sprite, SKRect to, (Raster? Raster, float Scale) corners, SKPaint? paint)
    {
        var (raster, cornerScale) = corners;
        if (raster == null) return;
        var border = sprite.Border;
        var scale = raster.Size.Width / sprite.Size.X;
        var unit = cornerScale / scale;
        var image = raster.Image;
        var corner = raster.Corner;
        var center = new SKRectI(
            (int)MathF.Round(border.Left * scale) - corner.X, (int)MathF.Round(border.Top * scale) - corner.Y,
            (int)MathF.Round((sprite.Size.X - border.Right) * scale) - corner.X,
            (int)MathF.Round((sprite.Size.Y - border.Bottom) * scale) - corner.Y);
        // A thin middle may round to nothing, and without one the whole picture would be stretched.
        center.Left = Math.Min(center.Left, center.Right - 1);
        center.Top = Math.Min(center.Top, center.Bottom - 1);
        var saved = canvas.Save();
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(unit);
        // What the image leaves out of the picture is left out of the area, too.
        canvas.DrawImageNinePatch(image, center, new(corner.X, corner.Y,
            to.Width / unit - (raster.Size.Width - corner.X - image.Width),
            to.Height / unit - (raster.Size.Height - corner.Y - image.Height)), SKFilterMode.Linear, paint);
        canvas.RestoreToCount(saved);
    }
}
