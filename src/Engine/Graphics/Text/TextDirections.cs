using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// Finds which letters of a text run from right to left, as Arabic and Hebrew do. The rules are Unicode's, without its invisible brackets
/// for nested texts, which nobody types in a name.
/// </summary>
internal static class TextDirections
{
    private enum Kind : byte { Neutral, Forward, Backward, Number, Mark, BetweenNumbers, BesideNumbers }

    private const byte Forward = 0, Backward = 1, Embedded = 2;
    private static readonly List<Kind> s_kinds = [];
    private static readonly Stack<Kind> s_brackets = [];

    public static bool RunsBackward(int letter) => letter is >= 0x590 and < 0x900 or 0x200F or >= 0xFB1D and < 0xFE00
        or >= 0xFE70 and < 0xFF00 or >= 0x10800 and < 0x11000 or >= 0x1E800 and < 0x1F000;

    /// <summary>
    /// Fills in a level for each character: letters with an odd one run from right to left, and those of a higher level are a piece within
    /// those of a lower one. The end of each paragraph, also of the last, has that of the whole. Leaves the list empty for a text that runs
    /// only from left to right.
    /// </summary>
    public static void Find(string text, List<byte> levels)
    {
        levels.Clear();
        if (!MayRunBackward(text)) return;
        foreach (var paragraph in text.AsSpan().Split('\n')) FindIn(text.AsSpan()[paragraph], levels);
    }

    private static bool MayRunBackward(ReadOnlySpan<char> text) =>
        text.ContainsAnyInRange('\u0590', '\u08FF') || text.ContainsAnyInRange('\uFB1D', '\uFEFF')
        || text.ContainsAny('\uD802', '\uD803') || text.ContainsAny('\uD83A', '\uD83B');

    private static void FindIn(ReadOnlySpan<char> text, List<byte> levels)
    {
        s_kinds.Clear();
        foreach (var letter in text.EnumerateRunes())
            for (var i = 0; i < letter.Utf16SequenceLength; i++) s_kinds.Add(KindOf(letter));
        // The first letter decides for the paragraph.
        var first = s_kinds.FindIndex(static kind => kind is Kind.Forward or Kind.Backward);
        var ground = first >= 0 ? s_kinds[first] : Kind.Forward;
        JoinMarksAndNumbers(ground);
        s_brackets.Clear();
        for (var i = 0; i < s_kinds.Count; i++)
        {
            if (!IsStrong(s_kinds[i])) s_kinds[i] = SideOf(text[i], i, ground);
            levels.Add(LevelOf(s_kinds[i], ground));
        }
        levels.Add(LevelOf(ground, ground));
    }

    /// <summary>Marks belong to their letter, "1,000.5%" is one number, and a number after "Level" belongs to that word.</summary>
    private static void JoinMarksAndNumbers(Kind ground)
    {
        for (var i = 0; i < s_kinds.Count; i++)
        {
            var before = i > 0 ? s_kinds[i - 1] : ground;
            var after = i + 1 < s_kinds.Count ? s_kinds[i + 1] : Kind.Neutral;
            if (s_kinds[i] == Kind.Mark) s_kinds[i] = before;
            if (s_kinds[i] == Kind.BetweenNumbers && before == Kind.Number && after == Kind.Number) s_kinds[i] = Kind.Number;
            if (s_kinds[i] == Kind.BesideNumbers && (before == Kind.Number || after == Kind.Number)) s_kinds[i] = Kind.Number;
        }
        var last = ground;
        for (var i = 0; i < s_kinds.Count; i++)
        {
            if (s_kinds[i] is Kind.Forward or Kind.Backward) last = s_kinds[i];
            else if (s_kinds[i] == Kind.Number && last == Kind.Forward) s_kinds[i] = Kind.Forward;
        }
    }

    /// <summary>Spaces and signs go with the letters around them, if those agree. A closing bracket goes with the opening one.</summary>
    private static Kind SideOf(char sign, int index, Kind ground)
    {
        if (sign is ')' or ']' or '}' && s_brackets.TryPop(out var opening)) return opening;
        var next = s_kinds.FindIndex(index, IsStrong);
        var before = index > 0 ? SideOf(s_kinds[index - 1]) : ground;
        var after = next >= 0 ? SideOf(s_kinds[next]) : ground;
        var side = before == after ? before : ground;
        if (sign is '(' or '[' or '{') s_brackets.Push(side);
        return side;
    }

    private static bool IsStrong(Kind kind) => kind is Kind.Forward or Kind.Backward or Kind.Number;
    private static Kind SideOf(Kind kind) => kind == Kind.Number ? Kind.Backward : kind;

    private static byte LevelOf(Kind kind, Kind ground) => kind switch
    {
        Kind.Backward => Backward,
        Kind.Forward when ground == Kind.Forward => Forward,
        _ => Embedded,
    };

    private static Kind KindOf(Rune letter) => Rune.GetUnicodeCategory(letter) switch
    {
        UnicodeCategory.DecimalDigitNumber => Kind.Number,
        UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark => Kind.Mark,
        <= UnicodeCategory.OtherLetter or UnicodeCategory.SpacingCombiningMark => RunsBackward(letter.Value) ? Kind.Backward : Kind.Forward,
        UnicodeCategory.Format => letter.Value switch { 0x200E => Kind.Forward, 0x200F => Kind.Backward, _ => Kind.Mark },
        UnicodeCategory.CurrencySymbol => Kind.BesideNumbers,
        _ => letter.Value switch
        {
            '.' or ',' or ':' or '/' or '+' or '-' => Kind.BetweenNumbers,
            '%' or '#' or '°' => Kind.BesideNumbers,
            _ => Kind.Neutral,
        },
    };
}
