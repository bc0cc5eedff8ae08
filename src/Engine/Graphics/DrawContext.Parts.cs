using SkiaSharp;

namespace Engine;

// Drawing of objects that consist of many moving parts: figures, particles.
public sealed partial class DrawContext
{
    /// <summary>The object's own matrix. Read it before the first <see cref="PlacePart"/>.</summary>
    internal SKMatrix OwnPlace => _matrix;

    /// <summary>Transforms the canvas to one part of the object.</summary>
    internal void PlacePart(in SKMatrix own, in Matrix3x2 part)
    {
        _matrix = new SKMatrix(
            own.ScaleX * part.M11 + own.SkewX * part.M12, own.ScaleX * part.M21 + own.SkewX * part.M22,
            own.ScaleX * part.M31 + own.SkewX * part.M32 + own.TransX,
            own.SkewY * part.M11 + own.ScaleY * part.M12, own.SkewY * part.M21 + own.ScaleY * part.M22,
            own.SkewY * part.M31 + own.ScaleY * part.M32 + own.TransY,
            0, 0, 1);
        Canvas.SetMatrix(in _matrix);
        Rests = false; // the whole may stand while its parts move
        PixelScales = new(
            MathF.Sqrt(_matrix.ScaleX * _matrix.ScaleX + _matrix.SkewY * _matrix.SkewY),
            MathF.Sqrt(_matrix.SkewX * _matrix.SkewX + _matrix.ScaleY * _matrix.ScaleY));
        PixelScale = MathF.Sqrt(PixelScales.X * PixelScales.Y);
    }
}
