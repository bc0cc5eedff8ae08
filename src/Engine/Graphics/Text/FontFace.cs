using System.Collections.Concurrent;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine;

/// <summary>
/// One font file: it turns characters into positioned glyphs and caches their outlines. Only the shipped faces are shaped with kerning
/// and marks; system faces serve scripts that need no shaping.
/// </summary>
internal sealed class FontFace
{
    /// <summary>The letter size that shapes are made at; they are scaled from there.</summary>
    public const float Em = 100;
    private const int ShaperUnits = 2048, MostShapes = 2000;

    private static readonly Buffer s_buffer = new();
    private readonly SKFont _font;
    private readonly Font? _shaper;
    private readonly ConcurrentDictionary<(ushort Glyph, LetterStrokes Strokes), LetterShape> _shapes = [];

    public FontFace(SKTypeface typeface, bool ownShaping)
    {
        _font = NewFont(typeface);
        if (!ownShaping) return;
        using var blob = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new Face(blob, index);
        _shaper = new Font(face);
        _shaper.SetScale(ShaperUnits, ShaperUnits);
        _shaper.SetFunctionsOpenType();
    }

    private static SKFont NewFont(SKTypeface typeface) =>
        new(typeface, Em) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };

    /// <summary>Prepares the common glyphs of a style on another thread, so that the first popups open smoothly.</summary>
    public void Prepare(TextStyle style) => Task.Run(() =>
    {
        using var font = NewFont(_font.Typeface);
        var strokes = new LetterStrokes(style, TextFormat.Plain);
        for (var letter = '!'; letter <= 'z'; letter++)
        {
            var glyph = font.GetGlyph(letter);
            if (!_shapes.ContainsKey((glyph, strokes)))
                _shapes.TryAdd((glyph, strokes), new LetterShape(font, glyph, strokes, dense: false));
        }
    });

    public bool Has(int letter) => _font.ContainsGlyph(letter);

    /// <summary>Adds the letters of a piece of text, measured in letter sizes.</summary>
    public void Shape(string text, int start, int length, float size, int format, List<Letter> letters)
    {
        if (_shaper == null)
        {
            Place(text, start, length, size, format, letters);
            return;
        }
        s_buffer.ClearContents();
        s_buffer.AddUtf16(text, start, length);
        s_buffer.GuessSegmentProperties();
        _shaper.Shape(s_buffer);
        var glyphs = s_buffer.GetGlyphInfoSpan();
        var places = s_buffer.GetGlyphPositionSpan();
        var unit = size / ShaperUnits;
        for (var i = 0; i < glyphs.Length; i++)
            letters.Add(new(this, (ushort)glyphs[i].Codepoint, (int)glyphs[i].Cluster, format, size,
                places[i].XAdvance * unit, places[i].XOffset * unit, -places[i].YOffset * unit));
    }

    private void Place(string text, int start, int length, float size, int format, List<Letter> letters)
    {
        Span<ushort> glyph = stackalloc ushort[1];
        Span<float> width = stackalloc float[1];
        for (int i = start, taken; i < start + length; i += taken)
        {
            Rune.DecodeFromUtf16(text.AsSpan(i, start + length - i), out var letter, out taken);
            glyph[0] = _font.GetGlyph(letter.Value);
            _font.GetGlyphWidths(glyph, width, default);
            letters.Add(new(this, glyph[0], i, format, size, width[0] / Em * size, 0, 0));
        }
    }

    /// <summary>A letter's outlines, made once for each way of stroking. They last until <see cref="Tidy"/>.</summary>
    public LetterShape ShapeOf(ushort glyph, LetterStrokes strokes)
    {
        if (_shapes.TryGetValue((glyph, strokes), out var shape)) return shape;
        return _shapes[(glyph, strokes)] = new LetterShape(_font, glyph, strokes, dense: _shaper == null);
    }

    /// <summary>Frees the outlines if there are too many. Call it between two texts: one that is being drawn still uses them.</summary>
    public void Tidy()
    {
        if (_shapes.Count < MostShapes) return;
        foreach (var shape in _shapes.Values) shape.Dispose();
        _shapes.Clear();
    }
}

/// <summary>A shaped letter. Measures are shares of the text's letter size, y down.</summary>
/// <param name="Index">Its first character in the text.</param>
/// <param name="Size">Its own size, where a tag changed it.</param>
internal readonly record struct Letter(FontFace Face, ushort Glyph, int Index, int Format, float Size, float Advance, float X, float Y);
