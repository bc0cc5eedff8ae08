using static SoundSmith.Player;

namespace SoundSmith;

/// <summary>
/// The background music: a stroll over the night market. The tune comes round three times, never quite the same,
/// with two other places to rest in between, so that an hour of it stays pleasant. All of it sits in C,
/// like the effects.
/// </summary>
public static class NightMarket
{
    private static readonly Band Players = new(beatsPerMinute: 96, swing: 0.57);

    private static Section[] Order => [Stroll, StrollWithLute, Lanterns, StrollTogether, Teahouse, Embers];

    public static double Seconds => Players.Seconds(Order);

    public static (double[] Left, double[] Right) Play() => Players.Play(Order);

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
        new(Strummer, ". . 2+3 . . (3+4) . . | . . 2+4 . . . (3) (4)"),
        new(Bass, """
            C2 . . . . G2 C3 . | A2 . . . . E2 . G2 | D2 . . . . A2 D3 . | G2 . . . . D2 . G2
            | C2 . . . . G2 C3 . | A2 . . . . E2 . G2 | F2 . . . . C3 . F2 | G2 . . . . G2 D2 .
            """),
        new(Pad, "1+2+3"),
        new(Shaker, "(x) . x (x) (x) . x (x) (x) . x (x) (x) (x) x (x)"),
        new(Drum, "x . . . . . . (x) . . x . . . . ."),
        new(Rim, ". . x . . . x ."));

    private static readonly Section StrollWithLute = new("C Am Dm G C Am F G",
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
        new(Strummer, ". . 2+3 . . (3+4) . . | . . 2+4 . . . (3) (4)"),
        new(Bass, """
            C2 . . C2 . G2 C3 . | A2 . . A2 . E2 . G2 | D2 . . D2 . A2 D3 . | G2 . . G2 . D2 . G2
            | C2 . . C2 . G2 C3 . | A2 . . A2 . E2 . G2 | F2 . . F2 . C3 . F2 | G2 . . G2 . D2 G2 .
            """),
        new(Pad, "1+2+3"),
        new(Shaker, "(x) (x) x (x) (x) (x) x (x) (x) (x) x (x) (x) (x) x (x)"),
        new(Drum, "x . . . . . . (x) . . x . . . . . | x . . . . . . (x) . . x . . (x) . ."),
        new(Rim, ". . x . . . x ."),
        new(Bongo, ". . . . . . . . . . . (G3) . C4 . . | ."));

    /// <summary>The drums step back and the thumb piano looks up at the lights.</summary>
    private static readonly Section Lanterns = new("F Em Dm C F Em Dm G",
        new(ThumbPiano, """
            A5 . . G5 . . E5 . | . . G5 . . . (E5) D5 | E5 . . D5 . . C5 . | . . E5 . . . . .
            | A5 . . G5 . . C6 . | . . B5 . . . G5 . | A5 . . G5 . E5 D5 . | . . D5 . . . (E5) (G5)
            """),
        new(BackMarimba, "1 . (3) . 4 (3) . (2) | 1 . (3) . 5 (4) . (3)"),
        new(Bass, "F2 . . . . . C3 . | E2 . . . . . B2 . | D2 . . . . . A2 . | C2 . . . . . G2 ."),
        new(Pad, "1+2+3+4"),
        new(Shaker, ". . (x) . . . x . . . (x) . . . x (x)"),
        new(Woodblock, ". | . . . . . . . . . . A5 . . (E5) . ."));

    /// <summary>Everybody knows the tune by now: a second mallet joins below.</summary>
    private static readonly Section StrollTogether = new("C Am Dm G C Am F G",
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
        new(Strummer, ". . 2+3 . . (3+4) . (2) | . . 2+4 . . 3 . (4)"),
        new(Bass, """
            C2 . . C2 . G2 C3 . | A2 . . A2 . E2 . G2 | D2 . . D2 . A2 D3 . | G2 . . G2 . D2 . G2
            | C2 . . C2 . G2 C3 . | A2 . . A2 . E2 . G2 | F2 . . F2 . C3 . F2 | G2 . . . . G2 . G2
            """),
        new(Pad, "1+2+3"),
        new(Shaker, "(x) (x) x (x) (x) (x) x (x) (x) (x) x (x) (x) (x) x (x)"),
        new(Drum, "x . . . . . . (x) . . x . . . . . | x . . (x) . . . (x) . . x . . (x) . ."),
        new(Rim, ". . . . x . . . . . . . x . . (x)"),
        new(Bongo, ". . . (C4) . . (G3) . . . . (G3) . C4 . ."),
        new(Woodblock, ". . . . . . A5 . . . . . . . . . | ."));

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
        new(Pad, "1+2+3+4"),
        new(Shaker, "(x) . x . (x) . x (x) (x) . x . (x) . x (x)"),
        new(Drum, "x . . . . . . . . . (x) . . . . ."),
        new(Bongo, ". . . . G3 . . (C4) . . . . G3 . C4 ."));

    /// <summary>The street empties, the coals glow; then the first steps of the next round.</summary>
    private static readonly Section Embers = new("C F C F Am F Dm G",
        new(ThumbPiano, """
            1 . 3 . 5 . (4) . | . . 4 . (5) . . . | 1 . 3 . 5 . C5 . | . . (A4) . . . . .
            | 1 . 3 . 5 . (4) . | . . 4 . (5) . C5 . | 1 . 3 . 4 . 5 . | . . D5 . . . G4 .
            """),
        new(Bass, "C2 . . . | F2 . . . | C2 . . . | F2 . . . | A2 . . . | F2 . . . | D2 . . . | G2 . . ."),
        new(Pad, "1+2+3+4"),
        new(Shaker, ". . . . (x) . . . . . . . (x) . (x) ."),
        new(Bongo, ". | . | . | . . . . . . (C4) . | . | . | . | . . . . . . . . (G3) . (G3) . C4 . G3 ."),
        new(Woodblock, ". | . . . . . (E5) . ."));
}
