namespace SoundSmith;

/// <summary>A few bars of the piece: the chord of each bar, and the parts played over them.</summary>
public sealed record Section(string Chords, params Part[] Parts)
{
    // Open voicings around middle C. No chord has a tone that bites the five-note scale of melody and effects.
    private static readonly Dictionary<string, string> Voicings = new()
    {
        ["C"] = "E3 G3 C4 D4 G4",
        ["Dm"] = "F3 A3 C4 E4 A4",
        ["Em"] = "G3 B3 D4 E4 G4",
        ["F"] = "F3 A3 C4 E4 G4",
        ["G"] = "F3 A3 C4 D4 G4",
        ["Am"] = "E3 G3 C4 E4 A4",
    };

    public int Bars => Part.Split(Chords, ' ').Length;

    public IEnumerable<(Player Player, Note Note)> Read()
    {
        var chords = Array.ConvertAll(Part.Split(Chords, ' '), name => Voicings[name].Split(' '));
        return Parts.SelectMany(part => part.Read(chords).Select(note => (part.Player, note)));
    }
}
