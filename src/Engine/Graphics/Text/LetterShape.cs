using SkiaSharp;

namespace Engine;

/// <summary>
/// The two layers of a glyph at the size <see cref="FontFace.Em"/>: the ground (its outline, and that again shifted down) and the fill.
/// Stroked paths overlap and are slow to draw, so another thread merges them. Dense glyphs are not merged: that costs more than it
/// saves.
/// </summary>
internal sealed class LetterShape : IDisposable
{
    // One at a time, so that pictures which a frame waits for find a free core.
    private static readonly TaskFactory s_merger = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);
    private readonly float _drop;
    private SKPath? _outline, _fill;
    private SKTextBlob? _picture;
    private Task<(SKPath? Ground, SKPath? Fill)>? _merging;
    private bool _groundIsWhole;

    /// <param name="dense">From a script of many strokes to a letter, which close up when they are made softer and fatter.</param>
    public LetterShape(SKFont font, ushort glyph, LetterStrokes strokes, bool dense)
    {
        var letter = font.GetGlyphPath(glyph) ?? new SKPath();
        using var accents = dense || strokes.Fat == 0 ? null : Accents.Lift(ref letter);
        using var plain = WithLines(letter, font, glyph, strokes);
        if (plain.IsEmpty)
        {
            (_picture, Bounds) = Picture(font, glyph);
            return;
        }
        _drop = strokes.Drop * FontFace.Em;
        _fill = Stroke(plain, dense ? strokes.Fat * .3f + MissingWeight(font, strokes.Weight) : strokes.Fat);
        if (accents != null) _fill = Accents.Join([_fill, Stroke(accents, strokes.Fat * .3f)]);
        Bounds = _fill.Bounds;
        if (strokes.Outline > 0)
        {
            _outline = Stroke(plain, strokes.Outline);
            if (accents != null) _outline = Accents.Join([_outline, Stroke(accents, strokes.Outline)]);
            Bounds = _outline.Bounds;
            Bounds = SKRect.Union(Bounds, SKRect.Create(Bounds.Left, Bounds.Top + _drop, Bounds.Width, Bounds.Height));
        }
        if (dense || strokes is { Outline: 0, Fat: 0 }) return;
        var outline = _outline == null ? null : new SKPath(_outline);
        var fill = new SKPath(_fill);
        var drop = _drop;
        _merging = s_merger.StartNew(() => Merge(outline, fill, drop));
    }

    public SKRect Bounds { get; }
    public bool IsEmpty => _fill == null && _picture == null;

    /// <summary>Draws the outline layer. Changes the canvas's matrix.</summary>
    public void DrawGround(SKCanvas canvas, SKPaint paint)
    {
        TakeMerged();
        if (_outline == null) return;
        canvas.DrawPath(_outline, paint);
        if (_groundIsWhole || _drop == 0) return;
        canvas.Translate(0, _drop);
        canvas.DrawPath(_outline, paint);
    }

    public void DrawFill(SKCanvas canvas, SKPaint paint)
    {
        TakeMerged();
        if (_fill != null) canvas.DrawPath(_fill, paint);
        else canvas.DrawText(_picture!, 0, 0, paint);
    }

    private static (SKPath?, SKPath?) Merge(SKPath? outline, SKPath fill, float drop)
    {
        using (outline)
        using (fill)
        {
            if (outline == null) return (null, fill.Simplify());
            using var shifted = new SKPath(outline);
            shifted.Transform(SKMatrix.CreateTranslation(0, drop));
            return (outline.Op(shifted, SKPathOp.Union), fill.Simplify());
        }
    }

    private void TakeMerged()
    {
        if (_merging is not { IsCompleted: true } merging) return;
        _merging = null;
        if (!merging.IsCompletedSuccessfully) return;
        if (merging.Result.Ground is { } ground)
        {
            _outline!.Dispose();
            _outline = ground;
            _groundIsWhole = true;
        }
        if (merging.Result.Fill is not { } fill) return;
        _fill!.Dispose();
        _fill = fill;
    }

    /// <summary>The letter, which it disposes, with its piece of a line under or through it.</summary>
    private static SKPath WithLines(SKPath letter, SKFont font, ushort glyph, LetterStrokes strokes)
    {
        if (strokes is { Underlined: false, Struck: false }) return letter;
        using var shape = new SKPathBuilder();
        shape.AddPath(letter);
        letter.Dispose();
        Span<float> width = stackalloc float[1];
        font.GetGlyphWidths([glyph], width, default);
        // Pieces overlap a little, or seams would show.
        if (strokes.Underlined) shape.AddRect(new(-1.5f, 10, width[0] + 1.5f, 17));
        if (strokes.Struck) shape.AddRect(new(-1.5f, -32, width[0] + 1.5f, -25));
        return shape.Detach();
    }

    /// <summary>Emoji are pictures without outline.</summary>
    private static (SKTextBlob?, SKRect) Picture(SKFont font, ushort glyph)
    {
        Span<SKRect> bounds = stackalloc SKRect[1];
        font.GetGlyphWidths([glyph], default, bounds);
        if (bounds[0].IsEmpty) return (null, default);
        using var builder = new SKTextBlobBuilder();
        builder.AddRun([glyph], font);
        return (builder.Build(), bounds[0]);
    }

    /// <summary>A system font may have no heavy face: a wider stroke stands in for it.</summary>
    private static float MissingWeight(SKFont font, FontWeight weight) =>
        weight == FontWeight.Regular ? 0 : Math.Max(0, (int)SKFontStyleWeight.Bold - font.Typeface.FontWeight) * 1e-4f;

    private static SKPath Stroke(SKPath plain, float width)
    {
        if (width <= 0) return new SKPath(plain);
        using var paint = new SKPaint
        {
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = width * FontFace.Em,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round,
        };
        return paint.GetFillPath(plain) ?? new SKPath(plain);
    }

    public void Dispose()
    {
        _outline?.Dispose();
        _fill?.Dispose();
        _picture?.Dispose();
    }
}
