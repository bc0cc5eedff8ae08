/*
 * Keeps one decoded image and draws it scaled into each raster that the base class makes, with
 * mipmaps so that strong shrinking stays smooth.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A picture that came as pixels, not as a drawing.</summary>
internal sealed class PixelPicture(SKImage image) : PictureSource(new(image.Width, image.Height))
{
    private static readonly SKSamplingOptions s_smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public Vector2 Pixels => Size;

    public static PixelPicture? Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        // No codec means an unknown format; that and a failed decode both end as null.
        using var pixels = codec == null ? null : SKBitmap.Decode(codec);
        return pixels == null ? null : new(SKImage.FromBitmap(pixels));
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawImage(image, SKRect.Create(Size.X, Size.Y), s_smooth);
}
