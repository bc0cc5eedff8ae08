/*
 * Holds the tune and the refrain as score text: five sections, each made of eight chord names and
 * then one line of words per player. In such a line `|` parts the bars, `.` starts nothing new, a
 * pitch name or a digit starts a note, `x` is a stroke without a pitch, `+` joins notes that begin
 * together and brackets make a word soft. Patterns shared by several sections are constants,
 * handed to the players by name. The same text serves two readers: the band, which plays it, and
 * `ScoreSheet`, which prints it.
 */
using static SoundSmith.Player;

namespace SoundSmith;

// The tune, which everybody hums on the way out, and its refrain.
public static partial class NightMarket
{
    /// <summary>
    /// One word fills the whole bar, so the pad begins four tones together and holds them. The
    /// digits count the tones of the current bar's chord from 1: `ScoreSheet` takes `1` as index 0
    /// and `4` as index 3 of `section.Tones(bar)`, so a chord needs at least four tones. That is
    /// how one word follows the harmony from bar to bar without naming a pitch.
    /// </summary>
    private const string Chord = "1+2+3+4";
    /// <summary>
    /// Two bars of eight words, so each word is an eighth. The first bar strikes on beat two and
    /// softly on the eighth after beat three; the second strikes on beat two, then softly on beat
    /// four and the eighth after it. Beat one is left to the bass. The brackets go around a whole
    /// word, since the first character alone decides that it is soft: both tones in `(3+4)` are
    /// soft together.
    /// </summary>
    private const string Strum = ". . 2+3 . . (3+4) . . | . . 2+4 . . . (3) (2)";
    /// <summary>
    /// Sixteen words make sixteenths, four to a beat. The strong stroke is the third of each four,
    /// which is the eighth between two beats, so the shaker pushes against the drum on beat one.
    /// Add or drop a word and the others shift, because a word's place comes from its position
    /// among the words of its bar.
    /// </summary>
    private const string Steps = "(x) (x) x (x) (x) (x) x (x) (x) (x) x (x) (x) (x) x (x)";
    /// <summary>
    /// Sixteenths over two bars that differ in one stroke: both have a strong one on the first and
    /// the eleventh and a soft one on the eighth, and the second bar adds a soft one on the
    /// fourteenth. The eleventh sixteenth is the sixth eighth, where the bass lines under this
    /// pattern also start a note, so the two have to be moved together.
    /// </summary>
    private const string Heels = "x . . . . . . (x) . . x . . . . . | x . . . . . . (x) . . x . . (x) . .";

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
            C2 . . C2 . G2 C3 . | A2 . . A2 . E2 . G2 | D2 . . D2 . A2 D3 . | G2 . . G2 . D2 . G2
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
            | F2 . . F2 . C3 . F2 | G2 . . G2 . A2 . B2 | C2 . . C2 . G2 . E2 | C2 . . . . G2 C3 .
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
            C2 . . C2 . G2 C3 . | A2 . . A2 . E2 . G2 | D2 . . D2 . A2 D3 . | G2 . . G2 . D2 . G2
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
            . C5+E5 . A4+D5 A4+C5 . E4+A4 . | . B4+D5 . A4+C5 A4 . D4+G4 . | . B4+E5 . D5+G5 . B4+E5 B4+D5 . | C5+E5 . . . . . . .
            | . E5+A5 . E5+G5 C5+E5 . A4+D5 . | . D5+G5 . B4+E5 B4+D5 . A4 B4 | C5+E5 . B4+D5 . G4+C5 . . . | .
            """),
        new(Lute, """
            (A4) . . . (C5) . . . | (B4) . . . (D5) . . . | (G4) . . . (B4) . . . | (C5) . . A4 C5 . D5 E5
            | (C5) . . . (A4) . . . | (B4) . . . (D5) . . . | (E5) . . . (C5) . . . | . . . (G4) . . . .
            """),
        new(ThumbPiano, """
            . | . | . | . . . . . . . . A5 . . C6 . . A5 .
            | . | . | . | G5 . . E5 . . C5 . . . . . . . . .
            """),
        new(Strummer, ". . 2+3 . . (3+4) . (2) | . . 2+4 . . 3 . (2)"),
        new(Bass, """
            F2 . . F2 . C3 . F2 | G2 . . G2 . D2 . G2 | E2 . . E2 . B2 . E2 | A2 . . A2 . E2 . G2
            | F2 . . F2 . C3 . F2 | G2 . . G2 . A2 . B2 | C2 . . C2 . G2 . E2 | C2 . . . . . . .
            """),
        new(Pad, Chord),
        new(Shaker, $"{Steps} | % | % | % | % | % | % | x . . . (x) . . . (x) . . . . . . ."),
        new(Drum, "x . . . . . . (x) . . x . . (x) . . | % | % | % | % | % | % | x . . . . . . ."),
        new(Rim, ". . x . . . x . | % | % | . . x . . . x (x) | . . x . . . x . | % | % | ."),
        new(Bongo, ". . . (C4) . . (G3) . . . . (G3) . C4 . . | % | % | % | % | % | % | ."),
        new(Woodblock, ". | . . . . . . A5 . . . . . . (E5) . ."));
}
