/*
 * Carries the paint settings down the SVG tree and draws a shape with them. Read makes a new value
 * from an element and the style above it, so siblings do not affect each other. Draw fills first
 * and strokes second with the same paint, and Use sets that paint's color or gradient for each of
 * the two.
 */
using System.Xml;
using SkiaSharp;

namespace Engine;

/// <summary>Fill and stroke of a shape. Attributes that an element lacks are inherited from its group.</summary>
internal readonly record struct SvgStyle()
{
    /// <summary>
    /// These defaults need new SvgStyle(); default(SvgStyle) skips them and leaves Fill null.
    /// </summary>
    private string Fill { get; init; } = "#000";
    private string Stroke { get; init; } = "none";
    private float FillOpacity { get; init; } = 1;
    private float StrokeOpacity { get; init; } = 1;
    private float StrokeWidth { get; init; } = 1;
    private bool RoundCaps { get; init; }
    private bool RoundJoins { get; init; }
    private string? Dashes { get; init; }

    /// <summary>
    /// An element's opacity is not inherited here, since SvgReader.Begin applies it to the element
    /// as a whole. A cap or join other than "round" on a child switches off the round one from
    /// above.
    /// </summary>
    public static SvgStyle Read(XmlReader xml, SvgStyle above) => new()
    {
        Fill = xml.GetAttribute("fill") ?? above.Fill,
        Stroke = xml.GetAttribute("stroke") ?? above.Stroke,
        FillOpacity = SvgShapes.Number(xml, "fill-opacity", above.FillOpacity),
        StrokeOpacity = SvgShapes.Number(xml, "stroke-opacity", above.StrokeOpacity),
        StrokeWidth = SvgShapes.Number(xml, "stroke-width", above.StrokeWidth),
        RoundCaps = (xml.GetAttribute("stroke-linecap") ?? (above.RoundCaps ? "round" : "")) == "round",
        RoundJoins = (xml.GetAttribute("stroke-linejoin") ?? (above.RoundJoins ? "round" : "")) == "round",
        Dashes = xml.GetAttribute("stroke-dasharray") ?? above.Dashes,
    };

    public void Draw(SKCanvas canvas, SKPath shape, Dictionary<string, SvgGradient> gradients)
    {
        using var paint = new SKPaint { IsAntialias = true };
        if (Use(paint, Fill, FillOpacity, shape, gradients)) canvas.DrawPath(shape, paint);
        // Skia draws a stroke of width 0 as a hairline, so it must be left out here.
        if (StrokeWidth <= 0 || !Use(paint, Stroke, StrokeOpacity, shape, gradients)) return;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = StrokeWidth;
        paint.StrokeMiter = 4;
        if (RoundCaps) paint.StrokeCap = SKStrokeCap.Round;
        if (RoundJoins) paint.StrokeJoin = SKStrokeJoin.Round;
        if (Dashes != null)
        {
            var lengths = SvgShapes.Numbers(Dashes);
            // A Skia dash needs an even count of lengths, and SVG repeats an odd list: "5 2 1"
            // becomes 5 2 1 5 2 1.
            paint.PathEffect = SKPathEffect.CreateDash(lengths.Length % 2 == 0 ? lengths : [.. lengths, .. lengths], 0);
        }
        canvas.DrawPath(shape, paint);
    }

    /// <summary>The name in "url(#name)".</summary>
    public static string Id(string url) => url[5..^1];

    private static bool Use(SKPaint paint, string what, float opacity, SKPath shape, Dictionary<string, SvgGradient> gradients)
    {
        if (what == "none") return false;
        var gradient = what.StartsWith("url") ? gradients.GetValueOrDefault(Id(what)) : null;
        // The paint holds its own reference, so the shader can be disposed here. Setting null also
        // clears the fill's gradient before a plain stroke.
        using var shader = gradient?.For(shape);
        paint.Shader = shader;
        // With a shader, only the paint's alpha counts, which fades the gradient by the opacity.
        paint.Color = (gradient != null ? Color.White : (Color)what).WithAlpha(opacity).ToSkia();
        return true;
    }
}
