/*
 * Splits the shaped letters into lines greedily, filling each as far as the limit allows. Break
 * walks _letters, asks MayBreakAfter where a line may end, and hands each finished range to
 * AddLine, which measures it. Every call empties and refills _lines but leaves the letters alone,
 * so the fitting code can try many limits cheaply. Unbroken must be set beforehand, since it
 * decides which breaks are allowed.
 */
namespace Engine;

/// <summary>Line breaking.</summary>
internal sealed partial class TextLayout
{
    // Closing signs and small kana never start a line, opening brackets never end one.
    private const string NeverFirst = "、。，．！？：；」』）】〉》〕］｝ー…‥・々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ!?,.:;)]}%％”’";
    private const string NeverLast = "「『（【〈《〔［｛([{“‘";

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
            // Spaces may stick out past the limit, since AddLine leaves them out of the width at a
            // line's end.
            if (width > limit && !IsSpace(sign) && (lastBreak > start || anywhere && i > start))
            {
                var end = lastBreak > start ? lastBreak : i;
                AddLine(start, end);
                start = end;
                lastBreak = -1;
                width = Edge;
                // Goes back to measure the letters after the break again. With advances of 1, no
                // outline and a limit of 5, "abc def" overflows at e, ends the line at 4 and
                // resumes at d.
                i = end - 1;
                continue;
            }
            if (MayBreakAfter(i)) lastBreak = i + 1;
        }
        // Runs even without letters, so there is at least one line, and Shrink can read the first.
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
        // A blank line gets size 1 and so keeps its height.
        _lines.Add(new(start, end, width, size > 0 ? size : 1));
    }

    private bool MayBreakAfter(int i)
    {
        // Letters with the same index come from one character and stay together.
        if (i + 1 >= _letters.Count || _letters[i + 1].Index == _letters[i].Index) return false;
        var sign = Text[_letters[i].Index];
        var next = Text[_letters[i + 1].Index];
        var previous = i > 0 ? Text[_letters[i - 1].Index] : ' ';
        if (Unbroken == TextUnit.Clause && !EndsClause(previous, sign)) return false;
        if (IsSpace(sign) || sign == '\u200B') return true;
        if (IsSpace(next)) return false;
        // Keeps "-5" and "3-4" whole.
        if (sign == '-') return char.IsLetter(previous) && char.IsLetter(next);
        if (!IsIdeograph(sign) && !IsIdeograph(next) || NeverFirst.Contains(next) || NeverLast.Contains(sign)) return false;
        return Unbroken != TextUnit.Phrase || EndsPhrase(previous, sign, next);
    }

    private static bool IsSpace(char sign) => sign is ' ' or '\t' or '\u3000';

    /// <summary>Chinese and Japanese break between any two letters; Korean has spaces and breaks like Latin.</summary>
    private static bool IsIdeograph(char sign) =>
        sign is >= '\u2E80' and < '\uA000' or >= '\uF900' and < '\uFB00' or >= '\uFF00' and < '\uFFEF' or >= '\uD840' and < '\uD888';
}
