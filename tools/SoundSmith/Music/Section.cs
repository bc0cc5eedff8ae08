namespace SoundSmith;

/// <summary>A few bars of the piece: the chord of each bar, and the parts played over them.</summary>
public sealed record Section(string Chords, params Part[] Parts)
{
    // Five tones from below, of which the pad holds the lower four. The upper two of these tell each chord from the others, for small
    // speakers hardly play what lies below. None holds a B: it would bite the C that effects ring. Tune and bass lead home with it.
    private static readonly Dictionary<string, string> Voicings = new()
    {
        ["C"] = "E3 G3 C4 E4 G4",
        ["Dm"] = "F3 A3 D4 F4 A4",
        ["Em"] = "E3 G3 D4 E4 G4",
        ["F"] = "F3 A3 C4 F4 A4",
        ["G"] = "D3 G3 D4 G4 D5",
        ["Am"] = "E3 A3 C4 E4 A4",
        ["Bb"] = "F3 Bb3 D4 F4 Bb4",
    };

    /// <summary>The chord in which it feels at home.</summary>
    public string Key { get; init; } = "C";

    /// <summary>The chord of each bar.</summary>
    public string[] ChordNames => Part.Split(Chords, ' ');

    public int Bars => ChordNames.Length;

    /// <summary>The chord of a bar, from below.</summary>
    public string[] Tones(int bar) => Voicings[ChordNames[bar]].Split(' ');

    public IEnumerable<(Player Player, Note Note)> Read()
    {
        string[][] chords = [.. Enumerable.Range(0, Bars).Select(Tones)];
        return Parts.SelectMany(part => part.Read(chords).Select(note => (part.Player, note)));
    }
}

/// <summary>
/// What one player does in a section, written as text. "|" parts the bars, and the words of a bar share it evenly:
/// a note such as "E5", several at once "C4+E4", a tone of the current chord counted from below "1" to "5",
/// a stroke "x" on something without pitch, "." to let it ring. Brackets make a word soft. "%" is the bar before once more, and a short
/// part repeats.
/// </summary>
public sealed record Part(Player Player, string Bars)
{
    private const double Normal = 0.85, Soft = 0.5;

    public IEnumerable<Note> Read(string[][] chords)
    {
        var words = new List<(double Start, string Word)>();
        for (var bar = 0; bar < chords.Length; bar++)
        {
            var beats = Words(bar);
            for (var i = 0; i < beats.Length; i++)
                if (beats[i] != ".") words.Add((bar + (double)i / beats.Length, beats[i]));
        }
        for (var i = 0; i < words.Count; i++)
        {
            var (start, word) = words[i];
            var end = i + 1 < words.Count ? words[i + 1].Start : chords.Length;
            foreach (var name in word.Trim('(', ')').Split('+'))
                yield return new Note(start, end - start, Find(name, chords[(int)start]), word[0] == '(' ? Soft : Normal);
        }
    }

    /// <summary>What stands in a bar, repeated bars included.</summary>
    public string[] Words(int bar)
    {
        var bars = Split(Bars, '|');
        var at = bar % bars.Length;
        while (bars[at] == "%") at--;
        return Split(bars[at], ' ');
    }

    public static string[] Split(string text, char by) =>
        text.ReplaceLineEndings(" ").Split(by, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    private static Pitch Find(string name, string[] chord) =>
        name == "x" ? 440 : char.IsDigit(name[0]) ? chord[name[0] - '1'] : name;
}

/// <summary>A note of a part; time and length in bars.</summary>
public readonly record struct Note(double Start, double Length, Pitch Pitch, double Force);
