using System.Buffers;
using System.Runtime.InteropServices;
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
    /// <summary>Makes one emoji of its neighbours.</summary>
    public const char Joiner = '\u200D';
    /// <summary>Makes an emoji of the sign before it, as of the 1 on a keycap.</summary>
    public const char EmojiSign = '\uFE0F';
    private const char Keycap = '\u20E3';

    // Closing signs and small kana never start a line, opening brackets never end one.
    private const string NeverFirst = "、。，．！？：；」』）】〉》〕］｝ー…‥・々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ!?,.:;)]}%％”’";
    private const string NeverLast = "「『（【〈《〔［｛([{“‘";

    private const string Pauses = "、。，；！？：…」』）";
    /// <summary>Polite prefixes, and the endings with which the first verb of a compound runs into the second.</summary>
    private const string Joining = "おごけみちきりえ";
    private const string Particles = "がはに";
    /// <summary>After these a particle's letter belongs to a verb or to a longer particle.</summary>
    private const string AfterNoParticle = "はりる";

    private readonly TextMarkup _markup = new();
    private readonly List<Letter> _letters = [];
    private readonly List<TextLine> _lines = [];
    private readonly List<byte> _levels = [];
    private TextRequest _request;
    private float _accents;

    private readonly List<float> _lefts = [];
    private readonly List<int> _seen = [];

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
        if (!_request.Rich) _markup.Underline(_request.Underlined);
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
            // Arabic letters and emoji join only within a face.
            var joins = TextDirections.RunsBackward(letter.Value) || letter.Value == Keycap || i > start && Text[i - 1] == Joiner;
            var stays = ChangesTheLast(letter.Value) || joins && face?.Has(letter.Value) == true;
            var wanted = stays ? face ?? Fonts.Own(weight)
                : BecomesEmoji(letter.Value, i + taken) ? Fonts.ForEmoji(letter.Value, weight)
                : Fonts.For(letter.Value, weight);
            if (face != null && (wanted != face || LevelAt(i) != LevelAt(start)))
            {
                face.Shape(Text, start, i - start, format.Size, run, LevelAt(start), _letters);
                start = i;
            }
            face = wanted;
        }
        face?.Shape(Text, start, end - start, format.Size, run, LevelAt(start), _letters);
    }

    /// <summary>True if what follows a sign, such as a skin tone, makes an emoji of it. "™" and its like stay letters.</summary>
    private bool BecomesEmoji(int sign, int next)
    {
        var rest = Text.AsSpan(next);
        if (sign < 0x2190) return rest is [EmojiSign, Keycap, ..];
        return rest is [EmojiSign or Joiner, ..] or ['\uD83C', >= '\uDFFB' and <= '\uDFFF', ..];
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

    // Line breaking.

    public IEnumerable<string> ReadLines() =>
        _lines.Select(l => Text[IndexOf(l.Start)..IndexOf(l.End)].TrimEnd());

    private int IndexOf(int letter) => letter < _letters.Count ? _letters[letter].Index : Text.Length;

    /// <summary>Fills the lines; a limit of 0 breaks only where the text itself does.</summary>
    /// <param name="anywhere">Breaks words that are wider than a line.</param>
    private void Break(float limit, bool anywhere = false)
    {
        _lines.Clear();
        if (limit <= 0) limit = float.MaxValue;
        var start = 0;
        var lastBreak = -1;
        var width = Edge;
        for (var i = 0; i < _letters.Count; i++)
        {
            var sign = Text[_letters[i].Index];
            if (sign == '\n')
            {
                AddLine(start, i);
                start = i + 1;
                lastBreak = -1;
                width = Edge;
                continue;
            }
            width += _letters[i].Advance;
            if (width > limit && !IsSpace(sign) && (lastBreak > start || anywhere && i > start))
            {
                var end = lastBreak > start ? lastBreak : i;
                AddLine(start, end);
                start = end;
                lastBreak = -1;
                width = Edge;
                i = end - 1;
                continue;
            }
            if (MayBreakAfter(i)) lastBreak = i + 1;
        }
        AddLine(start, _letters.Count);
    }

    private void AddLine(int start, int end)
    {
        var width = 0f;
        var size = 0f;
        var last = end;
        while (last > start && IsSpace(Text[_letters[last - 1].Index])) last--;
        for (var i = start; i < last; i++)
        {
            width += _letters[i].Advance;
            size = MathF.Max(size, _letters[i].Size);
        }
        _lines.Add(new(start, end, width, size > 0 ? size : 1));
    }

    private bool MayBreakAfter(int i)
    {
        if (i + 1 >= _letters.Count || _letters[i + 1].Index == _letters[i].Index) return false;
        var sign = Text[_letters[i].Index];
        var next = Text[_letters[i + 1].Index];
        var previous = i > 0 ? Text[_letters[i - 1].Index] : ' ';
        if (Unbroken == TextUnit.Clause && !EndsClause(previous, sign)) return false;
        if (IsSpace(sign) || sign == '\u200B') return true;
        if (IsSpace(next)) return false;
        if (sign == '-') return char.IsLetter(previous) && char.IsLetter(next);
        if (!IsIdeograph(sign) && !IsIdeograph(next) || NeverFirst.Contains(next) || NeverLast.Contains(sign)) return false;
        return Unbroken != TextUnit.Phrase || EndsPhrase(previous, sign, next);
    }

    private static bool IsSpace(char sign) => sign is ' ' or '\t' or '\u3000';

    /// <summary>Chinese and Japanese break between any two letters; Korean has spaces and breaks like Latin.</summary>
    private static bool IsIdeograph(char sign) =>
        sign is >= '\u2E80' and < '\uA000' or >= '\uF900' and < '\uFB00' or >= '\uFF00' and < '\uFFEF' or >= '\uD840' and < '\uD888';

    // The order in which the letters of a line are seen. Where Arabic or Hebrew runs, it is not the one they are read in.

    /// <summary>How far a letter stands from the start of its line.</summary>
    public float LeftOf(int letter) => _lefts[letter];

    private void PlaceLetters()
    {
        CollectionsMarshal.SetCount(_lefts, _letters.Count);
        foreach (var line in _lines)
        {
            _seen.Clear();
            for (var i = line.Start; i < line.End; i++) _seen.Add(i);
            var left = _levels.Count > 0 ? Reorder(line) : 0;
            foreach (var letter in _seen)
            {
                _lefts[letter] = left;
                left += _letters[letter].Advance;
            }
        }
    }

    /// <summary>Brings the letters into the order in which they are seen, and gives the place of the first.</summary>
    private float Reorder(in TextLine line)
    {
        var letters = CollectionsMarshal.AsSpan(_seen);
        var end = letters.Length;
        while (end > 0 && IsSpace(Text[_letters[letters[end - 1]].Index])) end--;
        for (byte level = 2; level > 0; level--) ReverseFrom(level, letters[..end]);
        if (end == letters.Length || !RunsBackwardAt(IndexOf(line.End))) return 0;
        // Spaces at the end stick out of the line, which is to the left here.
        var width = 0f;
        foreach (var space in letters[end..]) width += _letters[space].Advance;
        letters.Reverse();
        letters[^end..].Reverse();
        return -width;
    }

    /// <summary>Reverses each piece of letters with this level or a higher one.</summary>
    private void ReverseFrom(byte level, Span<int> letters)
    {
        for (var start = 0; start < letters.Length; start++)
        {
            var end = start;
            while (end < letters.Length && _letters[letters[end]].Level >= level) end++;
            letters[start..end].Reverse();
            start = end;
        }
    }

    /// <summary>True if the paragraph around a character runs from right to left as a whole. Its end has its level.</summary>
    public bool RunsBackwardAt(int index)
    {
        if (_levels.Count == 0) return false;
        while (index < Text.Length && Text[index] != '\n') index++;
        return _levels[index] % 2 != 0;
    }

    // Japanese has no spaces, but its words should stay whole. The change of scripts tells where a phrase ends.

    private bool IsJapanese => Text.AsSpan().ContainsAnyInRange('ぁ', 'ゖ');

    private static bool EndsPhrase(char previous, char sign, char next)
    {
        if (Pauses.Contains(sign) || sign == 'を') return true;
        if (!IsHiragana(sign)) return false;
        if (!IsHiragana(next)) return !Joining.Contains(sign);
        return Particles.Contains(sign) && !IsHiragana(previous) && !AfterNoParticle.Contains(next);
    }

    private static bool IsHiragana(char sign) => sign is >= 'ぁ' and <= 'ゖ';
}
