using System.Globalization;

namespace Engine;

/// <summary>Caret positions, for text fields.</summary>
internal sealed partial class TextLayout
{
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
