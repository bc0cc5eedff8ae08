using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The order in which the letters of a line are seen. Where Arabic or Hebrew runs, it is not the one they are read in.</summary>
internal sealed partial class TextLayout
{
    private readonly List<float> _lefts = [];
    private readonly List<int> _seen = [];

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
}
