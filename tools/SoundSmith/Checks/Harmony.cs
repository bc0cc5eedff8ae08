namespace SoundSmith;

/// <summary>Reads the score as a musician would, and names what sounds wrong or tires an ear that hears it for an hour.</summary>
public sealed class Harmony(IReadOnlyList<(string Name, Section Section)> piece, double seconds)
{
    private const double ShortestRound = 240;
    private const int SectionsForEachHome = 3;
    // Laptops play little below this.
    private const double SmallSpeaker = 190;
    private const int WholeTone = 2, Tritone = 6, Fifth = 7;

    // Boxes ring these at any moment, so the tune passes by their neighbours but does not rest there.
    private static readonly Pitch[] s_boxes = Array.ConvertAll(BoxSounds.Scale, static note => (Pitch)note);
    private const double LongestBite = 0.1;
    private const int StepsPerBar = 16;

    // Struck notes are too faint to bite after a third of a bar. Drums and blocks have no pitch to bite with.
    private const double Ring = 0.3;
    private static readonly Player[] s_struck =
        [Player.LeadMarimba, Player.BackMarimba, Player.ThumbPiano, Player.Lute, Player.Strummer];
    private static readonly Player[] s_held = [Player.Pad, Player.Bass];

    public IEnumerable<string> Faults()
    {
        if (seconds < ShortestRound) yield return $"comes round after {seconds:f0} seconds";
        var homes = piece.Count(static place => place.Section.ChordNames[^1] == place.Section.Key);
        if (homes * SectionsForEachHome < piece.Count) yield return $"comes home in {homes} of {piece.Count} sections";
        foreach (var fault in Twins().Concat(BadJoins()).Concat(BrokenClimbs())) yield return fault;
        foreach (var (name, section) in piece)
            foreach (var fault in (IEnumerable<string>)[.. WrongBasses(section), .. Clashes(section), .. BittenBoxes(section)])
                yield return $"{name}, {fault}";
    }

    /// <summary>Sections that end without leading to the next: the dominant announces a new key, and no bass leaps a tritone.</summary>
    private IEnumerable<string> BadJoins()
    {
        for (var i = 0; i < piece.Count; i++)
        {
            var (name, section) = piece[i];
            var (nextName, next) = piece[(i + 1) % piece.Count];
            if (section.Key != next.Key && Root(section.ChordNames[^1]).Key % 12 != Root(next.Key).Up(Fifth).Key % 12)
                yield return $"{name} ends on {section.ChordNames[^1]}, which does not lead to {nextName} in {next.Key}";
            Pitch last = Basses(section).Last(), first = Basses(next).First();
            if (Math.Abs(last.Key - first.Key) % 12 == Tritone)
                yield return $"{name}: the bass leaps from {last.Name} to {nextName}'s {first.Name}";
        }
    }

    /// <summary>Bars at whose end the bass climbs two steps towards the next chord and then leaps away from it.</summary>
    private IEnumerable<string> BrokenClimbs()
    {
        var bars = (from place in piece
                    from bar in place.Section.Read().Where(static played => played.Player == Player.Bass)
                        .GroupBy(static played => (int)played.Note.Start, static played => played.Note.Pitch)
                    select (place.Name, Basses: bar.ToList())).ToList();
        for (var i = 0; i < bars.Count; i++)
        {
            if (bars[i].Basses is not [.., var low, var middle, var top] || !IsStepUp(low, middle) || !IsStepUp(middle, top)) continue;
            var next = bars[(i + 1) % bars.Count].Basses[0];
            if (!IsStepUp(top, next)) yield return $"{bars[i].Name}: the bass climbs to {top.Name} and leaps to {next.Name}";
        }
    }

    private static bool IsStepUp(Pitch from, Pitch to) => to.Key - from.Key is > 0 and <= WholeTone;

    private static IEnumerable<Pitch> Basses(Section section) =>
        section.Read().Where(static played => played.Player == Player.Bass).Select(static played => played.Note.Pitch);

    /// <summary>Chords that only low notes tell apart.</summary>
    private IEnumerable<string> Twins() =>
        from place in piece
        from bar in place.Section.ChordNames.Select((chord, bar) => (chord, Middle: Middle(place.Section, bar)))
        group bar.chord by bar.Middle into chords
        where chords.Distinct().Count() > 1
        select $"has the same middle voices, {chords.Key}, for {string.Join(" and ", chords.Distinct())}";

    private static string Middle(Section section, int bar) =>
        string.Join(' ', Sounding(section, bar).Where(static played => played.Player == Player.Pad && played.Note.Pitch.Hz > SmallSpeaker)
            .Select(static played => played.Note.Pitch.Name));

    private static IEnumerable<string> WrongBasses(Section section) =>
        from bar in Enumerable.Range(0, section.Bars)
        from bass in Sounding(section, bar)
        where bass.Player == Player.Bass && bass.Note.Pitch.Key % 12 != Root(section.ChordNames[bar]).Key % 12
        select $"bar {bar + 1}: the bass plays {bass.Note.Pitch.Name} under {section.ChordNames[bar]}";

    private static Pitch Root(string chord) => chord.TrimEnd('m') + "2";

    /// <summary>Minor seconds and ninths on the first and third beats. Major sevenths are soft, and welcome.</summary>
    private static IEnumerable<string> Clashes(Section section)
    {
        for (var at = 0.0; at < section.Bars; at += 0.5)
        {
            var sounding = Sounding(section, at).ToList();
            var notes = sounding.Select(static played => played.Note.Pitch).ToList();
            var chord = sounding.Where(static played => played.Player == Player.Pad).Select(static played => played.Note.Pitch).ToList();
            foreach (var (low, high) in Pairs(notes, notes).Concat(Pairs(chord, s_boxes)).Distinct())
                yield return $"bar {(int)at + 1}, beat {(at % 1 == 0 ? 1 : 3)}: {high.Name} bites {low.Name}";
        }
    }

    /// <summary>Notes of the boxes beside which somebody plays for too long.</summary>
    private static IEnumerable<string> BittenBoxes(Section section) =>
        from step in Enumerable.Range(0, section.Bars * StepsPerBar)
        let notes = Sounding(section, (double)step / StepsPerBar).Select(static played => played.Note.Pitch.Key).ToList()
        from box in s_boxes
        where notes.Exists(key => Math.Abs(key - box.Key) == 1)
        group step by box.Name into bitten
        let share = (double)bitten.Count() / (section.Bars * StepsPerBar)
        where share > LongestBite
        select $"a note beside the boxes' {bitten.Key} sounds for {share:p0} of the time";

    private static IEnumerable<(Pitch Low, Pitch High)> Pairs(IEnumerable<Pitch> below, IEnumerable<Pitch> above) =>
        from low in below
        from high in above
        where high.Hz > low.Hz && (high.Key - low.Key) % 12 == 1
        select (low, high);

    private static IEnumerable<(Player Player, Note Note)> Sounding(Section section, double at) =>
        section.Read().Where(played => played.Note.Start <= at && at < played.Note.Start + Length(played.Player, played.Note.Length));

    private static double Length(Player player, double written) =>
        s_held.Contains(player) ? written : s_struck.Contains(player) ? Math.Min(written, Ring) : 0;
}
