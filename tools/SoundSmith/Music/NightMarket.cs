/*
 * Holds the whole background music as text and hands it to a band that turns it into sound. Each
 * section is a static field with its chords, one per bar, and a line of words per player; `Order`
 * names the sections and fixes their sequence. `Sections` strips the names off, and both `Seconds`
 * and `Play` give that same list to the one shared `Players`, so length and sound come from the
 * same score. `ScoreSheet` reads `Order`, `Seconds` and `BeatsPerMinute` to print the piece. A new
 * section is heard and printed only once it stands in `Order`.
 */
using static SoundSmith.Player;

namespace SoundSmith;

/// <summary>
/// The background music: one evening on the night market. The tune asks and is answered, its refrain comes home, and between them lie
/// lights, rain, kitchens and a river, so that over four minutes pass before anything returns unchanged. All of it sits in C, like the
/// effects, but for the kitchens in F.
/// </summary>
public static class NightMarket
{
    /// <summary>
    /// A beat lasts 60 / 96 = 0.625 seconds, so a bar of four beats takes 2.5 seconds, an eighth
    /// 0.3125 and a sixteenth about 0.156 before any swing. The number is public because the
    /// heading of the score sheet quotes it, while the band gets it through `Players`; as both read
    /// this constant, the printed tempo cannot drift from the played one. Changing it stretches or
    /// shortens the whole piece, as the sections are written in bars and not in seconds.
    /// </summary>
    public const int BeatsPerMinute = 96;

    /// <summary>
    /// The pad plays this in each section, and `Embers` builds a longer line around it: this bar,
    /// six times `%`, then `(1+4)`, which makes 1 + 6 + 1 = 8 bars for its eight chords. It must
    /// therefore stay a single bar without a `|`. With two bars in here that line would grow to
    /// nine, and the thin, soft ending would no longer fall on the last chord.
    /// </summary>
    private const string Chord = "1+2+3+4";
    /// <summary>
    /// Shared by `Stroll`, `StrollWithLute` and `Homeward`; later sections write out strumming of
    /// their own, so a change here leaves those as they are. The digits are chord tones, which is
    /// why one pattern fits different chords: under `C Am` the first bar takes the second and third
    /// tone of C, and the second bar takes the second and fourth of Am. Two bars have to serve
    /// eight chords, so in these sections odd bars get the first half and even bars the second.
    /// </summary>
    private const string Strum = ". . 2+3 . . (3+4) . . | . . 2+4 . . . (3) (2)";
    /// <summary>
    /// Used as it stands by several sections, and by `HomewardTogether` as the first bar of a
    /// longer line: this bar, six times `%`, and a thinned last bar, eight in all. Like `Chord` it
    /// has to remain one bar long for that sum to hold. Its sixteen words also shape the printed
    /// page: more than eight words in any bar switch the whole section to sixteenth columns, at
    /// least 16 * 2 + 2 = 34 characters a bar, and then only two bars go on a line.
    /// </summary>
    private const string Steps = "(x) (x) x (x) (x) (x) x (x) (x) (x) x (x) (x) (x) x (x)";
    /// <summary>
    /// The drum has no pitch to play, so `x` and `(x)` say all it needs: a stroke and how hard it
    /// falls. The pattern is two bars long and the sections that use it have eight, so its bar
    /// pairs line up with the chord pairs. On the sheet these sections get two bars to a line,
    /// which is one full round of the pattern; the first line is written out and the later ones
    /// read "simile". `HomewardTogether` does not use it, but spells out a drum line equal to its
    /// second bar.
    /// </summary>
    private const string Heels = "x . . . . . . (x) . . x . . . . . | x . . . . . . (x) . . x . . (x) . .";

    /// <summary>
    /// The one band behind both `Seconds` and `Play`, so that tempo and swing are set in a single
    /// place and the stated length belongs to the sound that is made. Swing is a matter for the ear
    /// only: `ScoreSheet` does not read it and sets its columns at even distances, with a remark in
    /// its heading that sixteenths swing a little. A section cannot bring its own tempo here, since
    /// the band is built once for all of them.
    /// </summary>
    private static readonly Band Players = new(BeatsPerMinute, swing: 0.57);

    /// <summary>The sections by name, in the order in which they are played.</summary>
    public static IReadOnlyList<(string Name, Section Section)> Order =>
    [
        (nameof(Stroll), Stroll), (nameof(StrollWithLute), StrollWithLute), (nameof(Homeward), Homeward),
        (nameof(Lanterns), Lanterns), (nameof(Teahouse), Teahouse), (nameof(Umbrellas), Umbrellas),
        (nameof(Woks), Woks), (nameof(Cooks), Cooks),
        (nameof(StrollTogether), StrollTogether), (nameof(HomewardTogether), HomewardTogether),
        (nameof(River), River), (nameof(FarBank), FarBank), (nameof(Embers), Embers),
    ];

    /// <summary>
    /// Asks the band for the length of the same sections that `Play` hands it, so nothing has to be
    /// played first and the figure follows any change to `Order` or the tempo. As a check by hand:
    /// thirteen sections of eight bars are 104 bars, and at 2.5 seconds each they fill 260 seconds.
    /// The sum is made afresh on each read; the score sheet rounds it to whole seconds for its
    /// heading.
    /// </summary>
    public static double Seconds => Players.Seconds(Sections);

    /// <summary>
    /// Keeps the sequence of `Order` and drops the names, which only the sheet needs. Both are
    /// properties on purpose of order: static fields are filled from top to bottom, and the
    /// sections stand further down. A field with an initializer at this spot would run before them
    /// and collect nulls, while a property looks only when it is asked, after the fields are
    /// filled. Each call builds a new array, so nothing done to one reaches the next.
    /// </summary>
    private static Section[] Sections => [.. Order.Select(place => place.Section)];

    /// <summary>
    /// Hands the band all sections in order and returns its samples as two arrays, one for the left
    /// ear and one for the right. Nothing is kept here, so each call has the band play the whole
    /// piece again; a caller that needs the samples twice should hold on to them. It takes no
    /// arguments and depends on no earlier call, so `Seconds` may be read before or after it.
    /// </summary>
    public static (double[] Left, double[] Right) Play() => Players.Play(Sections);

    /// <summary>The tune for the first time: its end stays open.</summary>
    private static readonly Section Stroll = new("C Am Dm G C Am F G",
        new(LeadMarimba, """
            G4 . C5 D5 . E5 . D5 | . C5 . A4 . . . .
            | A4 . C5 D5 . E5 . D5 | . G4 . . . . . .
            | G4 . C5 D5 . E5 . G5 | . E5 . D5 C5 . . .
            | A4 . C5 . E5 . D5 C5 | D5 . . . . . . .
            """),
        new(ThumbPiano, """
            . | . . . . . (E5) (G5) A5 | . | . . . (D5) (E5) . G5 .
            | . | . . . . . . (G5) A5 | . | . . . G5 . (E5) (D5) .
            """),
        new(Strummer, Strum),
        new(Bass, """
            C2 . . . . G2 C3 . | A2 . . . . E2 . G2 | D2 . . . . A2 D3 . | G2 . . . . D2 . G2
            | C2 . . . . G2 C3 . | A2 . . . . E2 . G2 | F2 . . . . C3 . F2 | G2 . . . . G2 A2 B2
            """),
        new(Pad, Chord),
        new(Shaker, "(x) . x (x) (x) . x (x) (x) . x (x) (x) (x) x (x)"),
        new(Drum, "x . . . . . . (x) . . x . . . . ."),
        new(Rim, ". . x . . . x ."));

    /// <summary>The answer: the same steps, but they lead home.</summary>
    private static readonly Section StrollWithLute = new("C Am Dm G C F G C",
        new(LeadMarimba, """
            G4 . C5 D5 . E5 . D5 | . C5 . A4 . (G4) A4 .
            | A4 . C5 D5 . E5 G5 E5 | . D5 . . . . . .
            | G4 . C5 D5 . E5 . G5 | A5 . G5 E5 . D5 . .
            | C5 . A4 C5 . D5 . E5 | . D5 . C5 . . . .
            """),
        new(Lute, """
            . | . . . . . . E4 G4 | . | . . . A4 C5 . D5 (C5)
            | . | . . . . . . C5 A4 | . | . . . . (G4) A4 C5 .
            """),
        new(ThumbPiano, "(3) . 5 . (4) . (5) ."),
        new(Strummer, Strum),
        new(Bass, """
            C3 . . C2 . G2 C3 . | A2 . . A2 . E2 . G2 | D2 . . D2 . A2 D3 . | G2 . . G2 . D2 . G2
            | C2 . . C2 . G2 C3 . | F2 . . F2 . C3 . F2 | G2 . . G2 . D2 . G2 | C2 . . C2 . G2 C3 .
            """),
        new(Pad, Chord),
        new(Shaker, Steps),
        new(Drum, Heels),
        new(Rim, ". . x . . . x ."),
        new(Bongo, ". . . . . . . . . . . (G3) . C4 . . | ."));

    /// <summary>The refrain: it looks up twice and comes home.</summary>
    private static readonly Section Homeward = new("F G Em Am F G C C",
        new(LeadMarimba, """
            . E5 . D5 C5 . A4 . | . D5 . C5 A4 . G4 . | . E5 . G5 . E5 D5 . | E5 . . . . . . .
            | . A5 . G5 E5 . D5 . | . G5 . E5 D5 . A4 . | E5 . D5 . C5 . . . | .
            """),
        new(Lute, ". | . | . | . . . A4 C5 . D5 E5 | . | . | . | ."),
        new(ThumbPiano, ". | . | . | . | . | . | . . . . . . (A5) . | G5 . . E5 . . C5 ."),
        new(Strummer, Strum),
        new(Bass, """
            F2 . . F2 . C3 . F2 | G2 . . G2 . D2 . G2 | E2 . . E2 . B2 . E2 | A2 . . A2 . E2 . G2
            | F2 . . F2 . C3 . F2 | G2 . . G2 . A2 . B2 | C3 . . C2 . G2 . E2 | C2 . . . . G2 C3 .
            """),
        new(Pad, Chord),
        new(Shaker, Steps),
        new(Drum, Heels),
        new(Rim, ". . x . . . x ."),
        new(Bongo, ". | . | . | . . . . . . . . . . (G3) . (G3) . C4 ."));

    /// <summary>Everybody knows the tune by now: a second mallet joins below, and it ends like a song at a table.</summary>
    private static readonly Section StrollTogether = new("C Am Dm G C Am F C",
        new(LeadMarimba, """
            G4 . G4+C5 A4+D5 . C5+E5 . A4+D5 | . G4+C5 . E4+A4 . . (C5) E5
            | A4 . A4+C5 A4+D5 . C5+E5 . E5+A5 | . D5+G5 . E5 D5 . . .
            | G4 . G4+C5 A4+D5 . C5+E5 . E5+G5 | . C5+E5 . A4+D5 G4+C5 . . .
            | A4 . C5 . E5 . D5 C5 | . A4 . G4 . . . .
            """),
        new(ThumbPiano, """
            . | . . . . . . . . . . G5 A5 . . . . | . | . . . . . . . . . G5 . A5 . C6 . .
            | . | . . . . . . . . . . . . (D5) E5 G5 . | . | . . . . . . . . . . D5 E5 . G5 . A5
            """),
        new(Strummer, ". . 2+3 . . (3+4) . (2) | . . 2+4 . . 3 . (2)"),
        new(Bass, """
            C3 . . C2 . G2 C3 . | A2 . . A2 . E2 . G2 | D2 . . D2 . A2 D3 . | G2 . . G2 . D2 . G2
            | C2 . . C2 . G2 C3 . | A2 . . A2 . E2 . G2 | F2 . . F2 . C3 . F2 | C2 . . . . G2 . E2
            """),
        new(Pad, Chord),
        new(Shaker, Steps),
        new(Drum, Heels),
        new(Rim, ". . . . x . . . . . . . x . . (x)"),
        new(Bongo, ". . . (C4) . . (G3) . . . . (G3) . C4 . ."),
        new(Woodblock, ". . . . . . A5 . . . . . . . . . | ."));

    /// <summary>The refrain with all hands; the lute sings a slow line under it.</summary>
    private static readonly Section HomewardTogether = new("F G Em Am F G C C",
        new(LeadMarimba, """
            . C5+E5 . A4+D5 A4+C5 . E4+A4 . | . G4+D5 . A4+C5 A4 . D4+G4 . | . G4+E5 . D5+G5 . G4+E5 G4+D5 . | C5+E5 . . . . . . .
            | . E5+A5 . E5+G5 C5+E5 . A4+D5 . | . D5+G5 . G4+E5 G4+D5 . A4 B4 | C5+E5 . G4+D5 . G4+C5 . . . | .
            """),
        new(Lute, """
            (A4) . . . (C5) . . . | (G4) . . . (D5) . . . | (E4) . . . (G4) . . . | (C5) . . A4 C5 . D5 E5
            | (C5) . . . (A4) . . . | (G4) . . . (D5) . . . | (E5) . . . (C5) . . . | . . . (G4) . . . .
            """),
        new(ThumbPiano, """
            . | . | . | . . . . . . . . A5 . . C6 . . A5 .
            | . | . | . | G5 . . E5 . . C5 . . . . . . . . .
            """),
        new(Strummer, ". . 2+3 . . (3+4) . (2) | . . 2+4 . . 3 . (2)"),
        new(Bass, """
            F2 . . F2 . C3 . F2 | G2 . . G2 . D2 . G2 | E2 . . E2 . B2 . E2 | A2 . . A2 . E2 . G2
            | F2 . . F2 . C3 . F2 | G2 . . G2 . A2 . B2 | C3 . . C2 . G2 . E2 | C2 . . . . . . .
            """),
        new(Pad, Chord),
        new(Shaker, $"{Steps} | % | % | % | % | % | % | x . . . (x) . . . (x) . . . . . . ."),
        new(Drum, "x . . . . . . (x) . . x . . (x) . . | % | % | % | % | % | % | x . . . . . . ."),
        new(Rim, ". . x . . . x . | % | % | . . x . . . x (x) | . . x . . . x . | % | % | ."),
        new(Bongo, ". . . (C4) . . (G3) . . . . (G3) . C4 . . | % | % | % | % | % | % | ."),
        new(Woodblock, ". | . . . . . . A5 . . . . . . (E5) . ."));

    /// <summary>The drums step back and the thumb piano looks up at the lights.</summary>
    private static readonly Section Lanterns = new("F Em Dm C F Em Dm G",
        new(ThumbPiano, """
            A5 . . G5 . . E5 . | . . G5 . . . (E5) D5 | E5 . . D5 . . C5 . | . . E5 . . . . .
            | A5 . . G5 . . C6 . | . . B5 . . . G5 . | A5 . . G5 . E5 D5 . | . . D5 . . . (E5) (G5)
            """),
        new(BackMarimba, "1 . (3) . 4 (3) . (2) | 1 . (3) . 5 (4) . (3)"),
        new(Bass, """
            F2 . . . . . C3 . | E2 . . . . . B2 . | D2 . . . . . A2 . | C2 . . . . . G2 .
            | F2 . . . . . C3 . | E2 . . . . . B2 . | D2 . . . . . A2 . | G2 . . . . . D2 .
            """),
        new(Pad, Chord),
        new(Shaker, ". . (x) . . . x . . . (x) . . . x (x)"),
        new(Woodblock, ". | . . . . . . . . . . A5 . . (E5) . ."));

    /// <summary>A side street: the lute tells a story in the minor.</summary>
    private static readonly Section Teahouse = new("Am Em F C Am Em Dm G",
        new(Lute, """
            A4 . . C5 D5 . E5 . | . . . . D5 . E5 . D5 . B4 . G4 . . . | A4 . C5 . . D5 C5 A4 | G4 . . . . . E4 G4
            | A4 . . C5 D5 . E5 G5 | . . E5 . D5 . B4 . | A4 . D5 . . . E5 G5 . E5 . D5 . . C5 . | D5 . . . . . . .
            """),
        new(ThumbPiano, "(3) . (5) . . (4) . . | . . (5) . (4) . (3) ."),
        new(LeadMarimba, ". | . | . | . . . . (C5) (D5) E5 . | . | . | . | . . . (A4) (C5) . D5 ."),
        new(Bass, """
            A2 . . . E2 . A2 . | E2 . . . B2 . E2 . | F2 . . . C3 . F2 . | C2 . . . G2 . C3 .
            | A2 . . . E2 . A2 . | E2 . . . B2 . E2 . | D2 . . . A2 . D3 . | G2 . . . D2 . G2 .
            """),
        new(Pad, Chord),
        new(Shaker, "(x) . x . (x) . x (x) (x) . x . (x) . x (x)"),
        new(Drum, "x . . . . . . . . . (x) . . . . ."),
        new(Bongo, ". . . . G3 . . (C4) . . . . G3 . C4 ."));

    /// <summary>First drops on the canvas, always three and three and two; then it pours, and everybody runs for the kitchens.</summary>
    private static readonly Section Umbrellas = new("Am Am F F Dm Dm G C",
        new(ThumbPiano, """
            A5 . . E5 . . C5 . | . . D5 . E5 . . . | A5 . . E5 . . C5 . | . . D5 . C5 . A4 .
            | A5 . . F5 . . D5 . | . . E5 . D5 . A4 . | B5 . . G5 . . D5 . | . . E5 . G5 . A5 C6
            """),
        new(BackMarimba, "(1) (3) (2) (3) (4) (3) (2) (3)"),
        new(Lute, ". | . . . . . . (A4) (C5) | . | . . . . . . (C5) (A4) | . | . . . . . . (F4) (A4) | . | ."),
        new(Bass, """
            A2 . . . . . . . | A2 . . . . . E2 . | F2 . . . . . . . | F2 . . . . . C3 .
            | D2 . . . . . . . | D2 . . . . . A2 . | G2 . . G2 . . G2 . | C3 . . C3 . . D3 E3
            """),
        new(Pad, Chord),
        new(Shaker, """
            . . (x) . . . (x) . | . . (x) . . . (x) . | . . (x) . . . (x) (x) | . . (x) . . . (x) (x)
            | (x) . (x) (x) (x) . (x) (x) | (x) . (x) (x) (x) . (x) (x)
            | (x) (x) (x) (x) (x) (x) (x) (x) (x) (x) (x) (x) (x) (x) (x) (x) | x (x) (x) x (x) (x) x (x) x (x) (x) x (x) (x) x x
            """),
        new(Woodblock, ". . . . . . . . . A5 . . . . . . | . . . (E5) . . . . . . . . . . A5 ."),
        new(Bongo, """
            . | . | . | . . . . . . . (C4)
            | . | . . . . (G3) . . (C4) | (G3) . . (G3) . . C4 . | G3 . . G3 . . C4 . G3 . G3 . C4 . C4 C4
            """));

    /// <summary>The kitchens in full swing, a fourth higher: a riff on the stove, and an answer from the next one.</summary>
    private static readonly Section Woks = new("F Bb F C F Bb C F",
        new(LeadMarimba, """
            A4 . . A4 . . G4 . F4 . . G4 . . A4 . | F4 . . D4 . . . . . . . . . . . .
            | A4 . . A4 . . G4 . F4 . . G4 . . A4 . | C5 . . G4 . . . . . . . . . . . .
            | A4 . . A4 . . C5 . D5 . . C5 . . A4 . | D5 . . C5 . . A4 . F4 . . . . . . .
            | G4 . . G4 . . A4 . G4 . . E4 . . C4 . | F4 . . . . . . . . . . . . . . .
            """),
        new(ThumbPiano, """
            . | . . . . . . . . F6 . . D6 . . C6 . | . | . . . . . . . . E6 . . D6 . . C6 .
            | . | . . . . . . . . . . . . F6 . D6 . | . | . . . . . . . . C6 . . A5 . . F5 .
            """),
        new(Strummer, ". . 2+3 . . . 2+3 . . . 2+3 . . . (3) ."),
        new(Bass, """
            F3 . . F2 . . C3 . F3 . . C3 . . A2 . | Bb2 . . Bb2 . . F3 . Bb2 . . F3 . . D3 .
            | F2 . . F2 . . C3 . F3 . . C3 . . A2 . | C3 . . C3 . . G2 . C3 . . G2 . . C3 .
            | F2 . . F2 . . C3 . F3 . . C3 . . A2 . | Bb2 . . Bb2 . . F3 . Bb2 . . F3 . . D3 .
            | C3 . . C3 . . G2 . C3 . . D3 . . E3 . | F3 . . F2 . . C3 . F2 . . . . . . .
            """),
        new(Pad, Chord),
        new(Shaker, Steps),
        new(Drum, "x . . (x) . . x . . . . x . . (x) ."),
        new(Rim, ". . . . x . . . . . . . x . . (x)"),
        new(Woodblock, "(A5) . . (A5) . . (E5) . . . . . . . . . | . . . . . . . . (A5) . . (A5) . . (E5) ."))
    { Key = "F" };

    /// <summary>The cooks tease each other: the lute begins, the mallets clap back.</summary>
    private static readonly Section Cooks = new("Dm Bb F C Dm Bb Dm G",
        new(Lute, """
            D5 . . D5 . . F5 . G5 . . E5 . . D5 . | A5 . . . . . . . . . . . . . . .
            | C5 . . C5 . . F5 . G5 . . A5 . . F5 . | G5 . . . . . . . . . . . . . . .
            | D5 . . D5 . . F5 . G5 . . A5 . . C6 . | D6 . . C6 . . G5 . A5 . . . . . . .
            | A5 . . A5 . . G5 . E5 . . G5 . . E5 . | D5 . . . . . . . . . . . . . . .
            """),
        new(LeadMarimba, """
            . | . . . . . . . . A4+D5 . . A4+D5 . . A4+D5 . | . | . . . . . . . . E5+G5 . . E5+G5 . . E5+G5 .
            | . | . | . | . . . . . . . . D5+G5 . . D5+G5 . . . .
            """),
        new(Strummer, ". . (2+3) . . . (3) ."),
        new(Bass, """
            D3 . . D3 . . A2 . D3 . . . . . . . | Bb2 . . Bb2 . . F3 . Bb2 . . . . . . .
            | F2 . . F2 . . C3 . F3 . . . . . . . | C3 . . C3 . . G2 . C3 . . . . . . .
            | D3 . . D3 . . A2 . D3 . . . . . . . | Bb2 . . Bb2 . . F3 . Bb2 . . . . . . .
            | D3 . . D3 . . A2 . D3 . . . . . . . | G2 . . G2 . . D3 . G2 . . A2 . . B2 .
            """),
        new(Pad, Chord),
        new(Shaker, "(x) . x (x) (x) . x (x) (x) . x (x) (x) (x) x (x)"),
        new(Drum, "x . . (x) . . x . . . . . . . . ."),
        new(Bongo, """
            . . . . . . . . . . . . G3 . C4 . | . . . . C4 . . (G3) . . . . G3 . C4 (C4)
            | . . . . . . . . . . . . G3 . C4 . | . . . . C4 . . (G3) . . . . G3 (G3) C4 (C4)
            """),
        new(Woodblock, ". . . . . . . . (A5) . . (A5) . . (E5) ."))
    { Key = "F" };

    /// <summary>Behind the last stall runs the river. No drums; the thumb piano leaps where the tune walked.</summary>
    private static readonly Section River = new("C Em F C Am F Dm G",
        new(ThumbPiano, """
            E5 . . . G5 . . . | D5 . . . . . B4 . | C5 . . . A5 . . . | G5 . . . . . . .
            | E5 . . . A5 . . . | . . G5 . E5 . C5 . | D5 . . . F5 . E5 . | D5 . . . . . . .
            """),
        new(Strummer, "(1) (3) (4) (5) (3) (5) (4) (3)"),
        new(BackMarimba, ". | . | . | . . . . (E5) . (D5) . | . | . | . | . . . . (A4) . (B4) ."),
        new(Bass, "C2 . . . | E2 . . . | F2 . . . | C2 . . . | A2 . . . | F2 . . . | D2 . . . | G2 . . ."),
        new(Pad, Chord),
        new(Woodblock, ". | . | . | . . . . . . . . . . (E5) . . (A5) . ."));

    /// <summary>From the other bank the tune drifts over, half as fast, and finds its home.</summary>
    private static readonly Section FarBank = new("C Am F F Am Dm G C",
        new(Lute, """
            G4 . . . C5 . D5 . | . . E5 . . . D5 . | . . C5 . . . A4 . | .
            | C5 . . . A4 . C5 . | . . D5 . . . E5 . | . . D5 . . . B4 . | C5 . . . . . . .
            """),
        new(BackMarimba, "1 . (3) . 4 . (3) . | 2 . (3) . 5 . (3) ."),
        new(ThumbPiano, ". | . | . | . . . . (C6) . (A5) . | . | . | . | . . . . (G5) . (E5) ."),
        new(Bass, """
            C2 . . . . . G2 . | A2 . . . . . E2 . | F2 . . . . . C3 . | F2 . . . . . . .
            | A2 . . . . . E2 . | D2 . . . . . A2 . | G2 . . . . . B2 . | C3 . . . . . . .
            """),
        new(Pad, Chord),
        new(Shaker, ". . . . (x) . . . . . . . (x) . (x) ."));

    /// <summary>The street empties, the coals glow; then the first steps of the next round.</summary>
    private static readonly Section Embers = new("C F C F Am F Dm G",
        new(ThumbPiano, """
            1 . 3 . 5 . (3) . | . . 4 . (5) . . . | 1 . 3 . 5 . C5 . | . . (A4) . . . . .
            | 1 . 3 . 5 . (3) . | . . 4 . (5) . C5 . | 1 . 3 . 4 . 5 . | . . D5 . . . G4 .
            """),
        new(Bass, "C2 . . . | F2 . . . | C2 . . . | F2 . . . | A2 . . . | F2 . . . | D2 . . . | G2 . . ."),
        new(Pad, $"{Chord} | % | % | % | % | % | % | (1+4)"),
        new(Shaker, ". . . . (x) . . . . . . . (x) . (x) ."),
        new(Bongo, ". | . | . | . . . . . . (C4) . | . | . | . | . . . . . . . . (G3) . (G3) . C4 . G3 ."),
        new(Woodblock, ". | . . . . . (E5) . ."));
}
