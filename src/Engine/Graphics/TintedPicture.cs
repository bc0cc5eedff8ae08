using SkiaSharp;

namespace Engine;

/// <summary>A picture with a lasting tint, applied once. Tinting in every frame would cost ten times the drawing.</summary>
internal sealed class TintedPicture(PictureSource source, Vector2 size, SKColorFilter tint) : PictureSource(size)
{
    private static readonly SKSamplingOptions s_smooth = new(SKFilterMode.Linear);

    public override bool HasParts => true;

    public override bool TakePart(Transform? asker, SKSizeI size)
    {
        Part = source.At(asker, new(size.Width, size.Height), rests: true);
        return Part?.Size == size;
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Part is not { } raster) return;
        using var paint = new SKPaint { ColorFilter = tint };
        canvas.DrawImage(raster.Image, raster.Inside(SKRect.Create(Size.X, Size.Y)), s_smooth, paint);
    }
}
