namespace Engine;

/// <summary>A short text reads best when its lines end where a speaker would pause.</summary>
internal sealed partial class TextLayout
{
    private const string LatinPauses = ".,:;!?…";
    /// <summary>The least width of a line of whole clauses, as a share of the widest.</summary>
    private const float ShortestClauseLine = .45f;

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
}
