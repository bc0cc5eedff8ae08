using System.Globalization;

namespace Engine;

// How a text fits its field: sizes, breaks at clauses, and the places of its letters.
internal sealed partial class TextLayout
{
    private const float Smallest = .3f, Step = .05f, Tolerance = .01f;
    /// <summary>The height of capitals with their outline.</summary>
    private const float OneLine = .95f;

    private const string LatinPauses = ".,:;!?…";
    /// <summary>The least width of a line of whole clauses, as a share of the widest.</summary>
    private const float ShortestClauseLine = .45f;

    /// <summary>The share of the asked letter size that was found to fit.</summary>
    public float Scale { get; private set; } = 1;
    /// <summary>The line width that was broken to, in letter sizes; 0 where only the text's own breaks count.</summary>
    public float Limit { get; private set; }
    /// <summary>Whether all letters lie inside the box without being smaller than allowed.</summary>
    public bool Fits { get; private set; }
    /// <summary>What stays whole in the present lines.</summary>
    public TextUnit Unbroken { get; private set; }

    private TextUnit NaturalUnit => IsJapanese ? TextUnit.Phrase : TextUnit.Word;

    /// <summary>
    /// Headings shrink a little before they wrap, running text wraps at full size; both shrink further only when
    /// nothing else helps.
    /// </summary>
    private void Fit()
    {
        FitLines(NaturalUnit);
        if (!Fits && IsJapanese) FitLines(TextUnit.Word);
    }

    private void FitLines(TextUnit unit)
    {
        Unbroken = unit;
        var box = _request.Box / _request.FontSize;
        Scale = 1;
        Limit = 0;
        Break(0);
        var single = MathF.Max(Smallest, Shrink(box));
        if (single < 1 && (!_request.Wrap || box.X <= 0 || !_request.Style.WrapsFirst && single >= _request.MinSize)) Scale = single;
        else if (single < 1)
        {
            Wrap(box);
            if (single >= Scale)
            {
                Scale = single;
                Limit = 0;
                Break(0);
            }
        }
        Fits = Scale >= _request.MinSize - Tolerance && Shrink(box / Scale) >= 1 - Tolerance;
    }

    /// <summary>The size of the text in lines no wider than this unless one word is; 0 means no limit.</summary>
    public Vector2 Measure(float maxWidth)
    {
        Unbroken = NaturalUnit;
        Break(0);
        var size = Size;
        var limit = maxWidth / _request.FontSize;
        if (limit > 0 && size.X > limit)
        {
            if (!_request.Wrap || !_request.Style.WrapsFirst && size.X * _request.MinSize <= limit) size *= limit / size.X;
            else
            {
                Break(limit, anywhere: IsJapanese);
                size = Size;
            }
        }
        return size * _request.FontSize;
    }

    /// <summary>The scale at which the present lines fit a box.</summary>
    private float Shrink(Vector2 box)
    {
        var size = Size;
        // Line spacing is not needed above the first line and below the last. Accents of a single line may stick out.
        var height = size.Y - LineHeight(_lines[0]) + _lines[0].Size * (_lines.Count > 1 ? OneLine + _accents : OneLine);
        var scale = 1f;
        if (box.X > 0) scale = MathF.Min(scale, (box.X + Tolerance) / size.X);
        if (box.Y > 0) scale = MathF.Min(scale, (box.Y + Tolerance) / height);
        return scale;
    }

    private void Wrap(Vector2 box)
    {
        for (Scale = 1; Scale > Smallest; Scale -= Step)
        {
            Limit = box.X / Scale;
            Break(Limit);
            if (Shrink(box / Scale) < 1) continue;
            var wantsEvenLines = !_request.Style.WrapsFirst || _request.Align == TextAlign.Center;
            if (wantsEvenLines && !TryClauses(box / Scale)) Balance();
            return;
        }
        Scale = Smallest;
        Limit = box.X / Scale;
        Break(Limit, anywhere: true);
    }

    /// <summary>Makes the lines of a wrapped heading or a centred text about equally long.</summary>
    private void Balance()
    {
        var lines = _lines.Count;
        var low = Limit / 2;
        var high = Limit;
        while (high - low > .1f)
        {
            var middle = (low + high) / 2;
            Break(middle);
            if (_lines.Count == lines && Size.X <= middle + Tolerance) high = middle;
            else low = middle;
        }
        Limit = high;
        Break(Limit);
    }

    // A short text reads best when its lines end where a speaker would pause.

    /// <summary>
    /// Breaks between clauses only, if that needs no more lines and leaves none of them short. Chinese may take one more line,
    /// since any other break may cut a word in two. False when the lines stay as they were.
    /// </summary>
    private bool TryClauses(Vector2 box)
    {
        var unit = Unbroken;
        var limit = Limit;
        var isChinese = !IsJapanese && Text.AsSpan().ContainsAnyInRange('一', '龯');
        var mostLines = _lines.Count + (isChinese ? 1 : 0);
        Unbroken = TextUnit.Clause;
        Break(Limit);
        if (_lines.Count <= mostLines && Shrink(box) >= 1)
        {
            Balance();
            if (!HasShortLine()) return true;
        }
        Unbroken = unit;
        Limit = limit;
        Break(Limit);
        return false;
    }

    private bool HasShortLine()
    {
        var least = Size.X * ShortestClauseLine;
        foreach (var line in _lines)
            if (line.Width < least) return true;
        return false;
    }

    private static bool EndsClause(char previous, char sign) => IsSpace(sign) ? LatinPauses.Contains(previous) : Pauses.Contains(sign);

    // Caret positions, for text fields.

    /// <summary>The middle of the gap before a character, from the block's upper left corner, in letter sizes, y down.</summary>
    public Vector2 GapBefore(int index)
    {
        var top = 0f;
        var width = Size.X;
        for (var i = 0; ; i++)
        {
            var line = _lines[i];
            var isLast = i + 1 == _lines.Count;
            if (!isLast && index >= IndexOf(_lines[i + 1].Start))
            {
                top += LineHeight(line);
                continue;
            }
            return new(StartOf(line, width) + GapIn(line, index), top + MiddleOf(line));
        }
    }

    private float GapIn(in TextLine line, int index)
    {
        if (line.End == line.Start) return 0;
        var next = line.Start;
        while (next < line.End && _letters[next].Index < index) next++;
        return next < line.End ? StartOf(next) : EndOf(next - 1);
    }

    /// <summary>The side of a letter that is read first: the right one in Arabic and Hebrew.</summary>
    private float StartOf(int letter) => _lefts[letter] + (_letters[letter].RunsBackward ? _letters[letter].Advance : 0);
    private float EndOf(int letter) => _lefts[letter] + (_letters[letter].RunsBackward ? 0 : _letters[letter].Advance);

    /// <summary>The character whose gap lies nearest to a point of the block. It is never one in the middle of an emoji.</summary>
    public int IndexAt(Vector2 point)
    {
        var best = 0;
        var distance = float.MaxValue;
        for (var index = 0; index <= Text.Length; index += Math.Max(1, StringInfo.GetNextTextElementLength(Text, index)))
        {
            var away = point - GapBefore(index);
            // The right line matters more than the position in it.
            var now = MathF.Round(MathF.Abs(away.Y) / _request.LineSpacing) * 1000 + MathF.Abs(away.X);
            if (now < distance)
            {
                best = index;
                distance = now;
            }
        }
        return best;
    }
}
