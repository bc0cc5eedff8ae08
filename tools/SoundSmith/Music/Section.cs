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
        ["Gm"] = "D3 Bb3 D4 G4 Bb4",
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
