using System.Buffers;
using System.Text;

namespace Engine;

/// <summary>A line of letters. Width and size are shares of the text's letter size.</summary>
internal readonly record struct TextLine(int Start, int End, float Width, float Size);

/// <summary>
/// A text's letters and lines. All measures are shares of the letter size, so that other sizes and widths are tried
/// out without shaping anew. The lists are used again when the text changes.
/// </summary>
internal sealed partial class TextLayout
{
    private readonly TextMarkup _markup = new();
    private readonly List<Letter> _letters = [];
    private readonly List<TextLine> _lines = [];
    private readonly List<byte> _levels = [];
    private TextRequest _request;
    private float _accents;

    /// <summary>The text without tags.</summary>
    public string Text { get; private set; } = "";
    public IReadOnlyList<Letter> Letters => _letters;
    public IReadOnlyList<TextLine> Lines => _lines;
    public TextFormat FormatAt(int run) => _markup.Runs[run].Format;
    public TextFormat FormatOf(in Letter letter) => FormatAt(letter.Format);

    /// <summary>Finds letters, size and lines for a request; cheap when little or nothing changed.</summary>
    public void Set(in TextRequest request)
    {
        if (_request == request) return;
        var same = _request.SameLetters(request);
        _request = request;
        if (!same) ShapeLetters();
        Fit();
        PlaceLetters();
    }

    private void ShapeLetters()
    {
        _letters.Clear();
        Text = _markup.Read(_request.Text, _request.Rich, _request.FontSize);
        if (_request.Style.Capitals) Text = Text.ToUpperInvariant();
        if (Text.AsSpan().ContainsAnyInRange('\uD800', '\uDFFF')) Text = HideHalves(Text);
        TextDirections.Find(Text, _levels);
        for (var run = 0; run < _markup.Runs.Count; run++)
        {
            var (start, format) = _markup.Runs[run];
            var end = run + 1 < _markup.Runs.Count ? _markup.Runs[run + 1].Start : Text.Length;
            ShapeRun(start, end, format, run);
        }
        _accents = 0;
        if (_request.Style.WrapsFirst) return;
        foreach (var sign in Text) _accents = MathF.Max(_accents, AccentOf(sign));
    }

    /// <summary>Shows nothing for half an emoji, as a name that was cut short may end with.</summary>
    private static string HideHalves(string text) => string.Create(text.Length, text, static (shown, text) =>
    {
        text.CopyTo(shown);
        for (int i = 0, taken; i < text.Length; i += taken)
            if (Rune.DecodeFromUtf16(text.AsSpan(i), out _, out taken) != OperationStatus.Done) shown[i] = '\u200B';
    });

    /// <summary>How far a letter rises above plain capitals: headings in capitals need room for it between their lines.</summary>
    private static float AccentOf(char sign) =>
        sign < 'À' ? 0 : char.IsUpper(sign) ? sign is >= '\u1EA0' and < '\u1F00' ? .25f : .2f : IsIdeograph(sign) ? .15f : 0;

    /// <summary>Shapes a run, and splits it where a fallback font is needed or the direction changes.</summary>
    private void ShapeRun(int start, int end, TextFormat format, int run)
    {
        var weight = format.WeightIn(_request.Style);
        FontFace? face = null;
        for (int i = start, taken; i < end; i += taken)
        {
            Rune.DecodeFromUtf16(Text.AsSpan(i, end - i), out var letter, out taken);
            // Arabic letters join only within a face.
            var stays = ChangesTheLast(letter.Value) || TextDirections.RunsBackward(letter.Value) && face?.Has(letter.Value) == true;
            var wanted = stays ? face ?? Fonts.Own(weight) : Fonts.For(letter.Value, weight);
            if (face != null && (wanted != face || LevelAt(i) != LevelAt(start)))
            {
                face.Shape(Text, start, i - start, format.Size, run, LevelAt(start), _letters);
                start = i;
            }
            face = wanted;
        }
        face?.Shape(Text, start, end - start, format.Size, run, LevelAt(start), _letters);
    }

    private byte LevelAt(int index) => _levels.Count > 0 ? _levels[index] : (byte)0;

    /// <summary>Marks over letters, and signs that are not seen themselves.</summary>
    private static bool ChangesTheLast(int letter) => letter is >= 0x300 and < 0x370 or >= 0x200B and < 0x2010 or >= 0x202A and < 0x202F
        or >= 0x2060 and < 0x2070 or >= 0xFE00 and < 0xFE10;

    /// <summary>The width that the outline adds to every line.</summary>
    private float Edge => _request.Style.Outline == null ? 0 : _request.Style.OutlineWidth;
    public float LineHeight(in TextLine line) => line.Size * MathF.Max(_request.LineSpacing, _accents > 0 ? OneLine + _accents : 0);

    /// <summary>From a line's top to the middle of its capitals: several lines with accents sit a little lower.</summary>
    public float MiddleOf(in TextLine line) => LineHeight(line) / 2 + (_lines.Count > 1 ? _accents * line.Size * .35f : 0);

    /// <summary>Width and height of all lines, in letter sizes.</summary>
    public Vector2 Size
    {
        get
        {
            var size = Vector2.Zero;
            foreach (var line in _lines) size = new(MathF.Max(size.X, line.Width + Edge), size.Y + LineHeight(line));
            return size;
        }
    }

    /// <summary>Where a line's first letter starts, for a block as wide as its widest line.</summary>
    public float StartOf(in TextLine line, float blockWidth)
    {
        var align = line.End > line.Start ? FormatOf(_letters[line.Start]).Align ?? _request.Align : _request.Align;
        return Edge / 2 + (blockWidth - Edge - line.Width) * (align == TextAlign.Left ? 0 : align == TextAlign.Center ? .5f : 1);
    }
}
