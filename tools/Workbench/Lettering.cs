using Engine;
using SkiaSharp;

namespace Workbench;

/// <summary>
/// Writes on pictures for developers, in the font that the game ships. Outlines look the same on every machine, unlike letters that the
/// system draws.
/// </summary>
internal static class Lettering
{
    /// <param name="y">The line on which the letters stand.</param>
    public static void Write(
        this SKCanvas canvas, string text, float x, float y, float size, SKColor color, SKTextAlign align = SKTextAlign.Left)
    {
        var typeface = Fonts.Own(FontWeight.Regular).Typeface;
        // In the units of the font its outlines are exact.
        using var font = new SKFont(typeface, typeface.UnitsPerEm) { Hinting = SKFontHinting.None };
        using var letters = font.GetTextPath(text);
        using var ink = new SKPaint { Color = color, IsAntialias = true };
        var scale = size / font.Size;
        var before = align switch { SKTextAlign.Left => 0, SKTextAlign.Center => .5f, SKTextAlign.Right => 1 };
        letters.Transform(SKMatrix.CreateScaleTranslation(scale, scale, x - before * scale * font.MeasureText(text), y));
        canvas.DrawPath(letters, ink);
    }
}
