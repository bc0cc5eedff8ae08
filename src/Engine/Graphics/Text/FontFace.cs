using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine;

/// <summary>
/// One font file: it turns characters into positioned glyphs and caches their outlines. Letters that join, carry marks or stand closer in
/// pairs are shaped by the font's own rules, and so are emoji of several signs; Chinese, Japanese and Korean letters need none.
/// </summary>
internal sealed class FontFace
{
    /// <summary>The letter size that shapes are made at; they are scaled from there.</summary>
    public const float Em = 100;
    private const int ShaperUnits = 2048, MostShapes = 2000;

    private static readonly int[] s_common = [.. Enumerable.Range('!', 'z' - '!' + 1), 'É'];
    private static readonly Buffer s_buffer = new();
    private readonly SKFont _font;
    private readonly bool _isShipped;
    private Font? _shaper;
    private readonly ConcurrentDictionary<(ushort Glyph, LetterStrokes Strokes), LetterShape> _shapes = [];

    public FontFace(SKTypeface typeface, bool isShipped)
    {
        _font = NewFont(typeface);
        _isShipped = isShipped;
    }

    private static Font NewShaper(SKTypeface typeface)
    {
        using var blob = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new Face(blob, index);
        var shaper = new Font(face);
        shaper.SetScale(ShaperUnits, ShaperUnits);
        shaper.SetFunctionsOpenType();
        // One file may hold all weights of a face.
        shaper.SetVariations(Array.ConvertAll(typeface.VariationDesignPosition,
            static at => new Variation { Tag = (uint)at.Axis, Value = at.Value }));
        return shaper;
    }

    private static SKFont NewFont(SKTypeface typeface) =>
        new(typeface, Em) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };

    /// <summary>Prepares the common glyphs of a style on another thread, so that the first popups open smoothly.</summary>
    public void Prepare(TextStyle style) => Task.Run(() =>
    {
        using var font = NewFont(_font.Typeface);
        var strokes = new LetterStrokes(style, TextFormat.Plain);
        foreach (var letter in s_common)
        {
            var glyph = font.GetGlyph(letter);
            if (!_shapes.ContainsKey((glyph, strokes)))
                _shapes.TryAdd((glyph, strokes), new LetterShape(font, glyph, strokes, dense: false));
        }
    });

    public SKTypeface Typeface => _font.Typeface;
    public bool Has(int letter) => _font.ContainsGlyph(letter);

    /// <summary>True for letters whose shape depends on their neighbours. Flags and skin tones begin with D83C.</summary>
    private static bool NeedsShaping(ReadOnlySpan<char> text) =>
        text.ContainsAnyInRange('\u0300', '\u1FFF') || text.ContainsAny(TextLayout.Joiner, TextLayout.EmojiSign, '\uD83C');

    /// <summary>Adds the letters of a piece of text, measured in letter sizes.</summary>
    /// <param name="level">The direction that all of them run in; see <see cref="TextDirections"/>.</param>
    public void Shape(string text, int start, int length, float size, int format, byte level, List<Letter> letters)
    {
        if (!_isShipped && !NeedsShaping(text.AsSpan(start, length)))
        {
            Place(text, start, length, size, format, level, letters);
            return;
        }
        _shaper ??= NewShaper(_font.Typeface);
        s_buffer.ClearContents();
        s_buffer.AddUtf16(text, start, length);
        s_buffer.Direction = level % 2 == 0 ? Direction.LeftToRight : Direction.RightToLeft;
        s_buffer.GuessSegmentProperties();
        _shaper.Shape(s_buffer);
        var glyphs = s_buffer.GetGlyphInfoSpan();
        var places = s_buffer.GetGlyphPositionSpan();
        var unit = size / ShaperUnits;
        var first = letters.Count;
        for (var i = 0; i < glyphs.Length; i++)
            letters.Add(new(this, (ushort)glyphs[i].Codepoint, (int)glyphs[i].Cluster, format, size,
                places[i].XAdvance * unit, places[i].XOffset * unit, -places[i].YOffset * unit, level));
        if (level % 2 != 0) letters.Reverse(first, glyphs.Length); // they come as they are seen, and are kept as they are read
    }

    private void Place(string text, int start, int length, float size, int format, byte level, List<Letter> letters)
    {
        Span<ushort> glyph = stackalloc ushort[1];
        Span<float> width = stackalloc float[1];
        for (int i = start, taken; i < start + length; i += taken)
        {
            Rune.DecodeFromUtf16(text.AsSpan(i, start + length - i), out var letter, out taken);
            glyph[0] = _font.GetGlyph(letter.Value);
            if (glyph[0] == 0 && Rune.GetUnicodeCategory(letter) == UnicodeCategory.Format) continue; // invisible, and no box either
            _font.GetGlyphWidths(glyph, width, default);
            letters.Add(new(this, glyph[0], i, format, size, width[0] / Em * size, 0, 0, level));
        }
    }

    /// <summary>A letter's outlines, made once for each way of stroking. They last until <see cref="Tidy"/>.</summary>
    public LetterShape ShapeOf(ushort glyph, LetterStrokes strokes)
    {
        if (_shapes.TryGetValue((glyph, strokes), out var shape)) return shape;
        return _shapes[(glyph, strokes)] = new LetterShape(_font, glyph, strokes, dense: !_isShipped);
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
/// <param name="Level">Odd for a letter that runs from right to left.</param>
internal readonly record struct Letter(
    FontFace Face, ushort Glyph, int Index, int Format, float Size, float Advance, float X, float Y, byte Level)
{
    public bool RunsBackward => Level % 2 != 0;
}
