using SkiaSharp;

namespace Engine;

/// <summary>How the lines around and through a letter are drawn, as shares of its size.</summary>
internal readonly record struct LetterStrokes(float Outline, float Fat, float Drop, FontWeight Weight, bool Underlined, bool Struck)
{
    public LetterStrokes(TextStyle style, in TextFormat format)
        : this(style.Outline == null ? 0 : style.OutlineWidth, style.Fat, style.Drop, format.WeightIn(style), format.Underlined, format.Struck) { }
}

/// <summary>
/// The two layers of a letter at the size <see cref="FontFace.Em"/>: the ground (the outline, and again shifted down)
/// and the fill. Stroking gives paths of many overlapping pieces that are slow to draw; a letter that is drawn often,
/// as digits in counters, gets its pieces merged.
/// </summary>
internal sealed class LetterShape : IDisposable
{
    private const int OftenDrawn = 8;
    private readonly float _drop;
    private SKPath? _outline, _fill;
    private int _draws;
    private bool _merged;

    public LetterShape(SKFont font, ushort glyph, LetterStrokes strokes)
    {
        using var plain = PlainShape(font, glyph, strokes);
        if (plain.IsEmpty) return;
        // A system font may have no heavy face: a wider stroke stands in for the missing weight.
        var missing = Math.Max(0, (int)Fonts.Weight(strokes.Weight) - font.Typeface.FontWeight) * 8e-5f;
        _drop = strokes.Drop * FontFace.Em;
        _fill = Stroke(plain, strokes.Fat + missing);
        if (strokes.Outline > 0) _outline = Stroke(plain, strokes.Outline + missing);
        Bounds = (_outline ?? _fill).Bounds;
        if (_outline != null) Bounds = SKRect.Union(Bounds, SKRect.Create(Bounds.Left, Bounds.Top + _drop, Bounds.Width, Bounds.Height));
    }

    public SKRect Bounds { get; }
    public bool IsEmpty => _fill == null;

    /// <summary>Moves the canvas.</summary>
    public void DrawGround(SKCanvas canvas, SKPaint paint)
    {
        if (_outline == null) return;
        if (++_draws == OftenDrawn) Merge();
        canvas.DrawPath(_outline, paint);
        if (_merged || _drop == 0) return;
        canvas.Translate(0, _drop);
        canvas.DrawPath(_outline, paint);
    }

    public void DrawFill(SKCanvas canvas, SKPaint paint) => canvas.DrawPath(_fill!, paint);

    private void Merge()
    {
        using var shifted = new SKPath(_outline!);
        shifted.Transform(SKMatrix.CreateTranslation(0, _drop));
        if (_outline!.Op(shifted, SKPathOp.Union) is { } ground)
        {
            _outline.Dispose();
            (_outline, _merged) = (ground, true);
        }
        if (_fill!.Simplify() is not { } fill) return;
        _fill.Dispose();
        _fill = fill;
    }

    /// <summary>The letter as the font has it, with its piece of a line under or through it.</summary>
    private static SKPath PlainShape(SKFont font, ushort glyph, LetterStrokes strokes)
    {
        var shape = new SKPathBuilder();
        if (font.GetGlyphPath(glyph) is { } letter) shape.AddPath(letter);
        Span<float> width = stackalloc float[1];
        font.GetGlyphWidths([glyph], width, default);
        // Pieces overlap a little, or seams would show.
        if (strokes.Underlined) shape.AddRect(new(-1.5f, 10, width[0] + 1.5f, 17));
        if (strokes.Struck) shape.AddRect(new(-1.5f, -32, width[0] + 1.5f, -25));
        return shape.Detach();
    }

    private static SKPath Stroke(SKPath plain, float width)
    {
        if (width <= 0) return new SKPath(plain);
        using var paint = new SKPaint
        {
            Style = SKPaintStyle.StrokeAndFill, StrokeWidth = width * FontFace.Em,
            StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
        };
        return paint.GetFillPath(plain) ?? new SKPath(plain);
    }

    public void Dispose()
    {
        _outline?.Dispose();
        _fill?.Dispose();
    }
}
