using SkiaSharp;

namespace Engine;

/// <summary>A white field out of which the shape of a drawing is cut, its faintest parts included.</summary>
internal sealed class StencilPicture(PictureSource source, Vector2 size) : PictureSource(size)
{
    private static readonly SKColorFilter s_opaque =
        SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 255, 0]);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.DrawColor(SKColors.White);
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstOut, ColorFilter = s_opaque };
        var saved = canvas.SaveLayer(cut);
        source.DrawWhole(canvas);
        canvas.RestoreToCount(saved);
    }
}
