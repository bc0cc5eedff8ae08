using SkiaSharp;

namespace Engine;

/// <summary>A drawing turned anticlockwise about its middle, on the upright field that holds it.</summary>
internal sealed class TurnedPicture(PictureSource source, Vector2 unturned, float degrees) : PictureSource(FieldOf(unturned, degrees))
{
    public static Vector2 FieldOf(Vector2 size, float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return size * MathF.Abs(cos) + new Vector2(size.Y, size.X) * MathF.Abs(sin);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Translate(Size.X / 2, Size.Y / 2);
        canvas.RotateDegrees(-degrees);
        canvas.Translate(-unturned.X / 2, -unturned.Y / 2);
        source.DrawWhole(canvas);
    }
}
