using SkiaSharp;

namespace Engine;

/// <summary>A drawing turned about its middle, anticlockwise, within its own field.</summary>
internal sealed class TurnedPicture(PictureSource source, Vector2 size, float degrees) : PictureSource(size)
{
    protected override void Draw(SKCanvas canvas)
    {
        canvas.RotateDegrees(-degrees, Size.X / 2, Size.Y / 2);
        source.DrawWhole(canvas);
    }
}
