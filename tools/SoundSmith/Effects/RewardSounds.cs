using static SoundSmith.Struck;

namespace SoundSmith;

/// <summary>Winning, losing and being paid.</summary>
public static class RewardSounds
{
    /// <summary>A coin drops onto others. Ten of them may follow each other, so it stays small.</summary>
    public static Sound Coin() =>
        (Metal.Hit(2350, 0.5) * 0.25 + Bell.Hit("G5", 0.6).Shape(Envelope.Hit(0.12)) * 0.5
        + Bell.Hit("E6", 0.7).Shape(Envelope.Hit(0.35)).At(0.055) * 0.6).LowPass(9000);

    /// <summary>Three coins are counted onto the counter. They step down, where a coin that is won steps up.</summary>
    public static Sound Pay() =>
        (Clink("A6") + Clink("G6").At(0.07) + Clink("E6").At(0.15) + Wood.Hit(420, 0.7).At(0.15) * 0.5).LowPass(9000);

    /// <summary>The latch springs, the old lid creaks up and the treasure glows.</summary>
    public static Sound ChestOpening()
    {
        // A creak is a string of small knocks that come faster and slower as the hinge sticks and slips.
        var hinge = new Sound([]);
        var at = 0.0;
        for (var i = 0; at < 0.4; i++, at += 0.013 + 0.007 * Math.Sin(i * 0.35)) hinge += Wood.Hit(760 + 9 * i, 0.35).At(at);
        return (Metal.Hit(1050, 0.7) * 0.4 + Wood.Hit(420) * 0.8 + hinge.At(0.09) * 0.9
            + (Phrase.Chord("C4", "G4", "D5", "E5", "G5") + Phrase.Glitter(0.7, 18)).At(0.5)).InRoom(0.2, 1);
    }

    /// <summary>The whole market cheers: a run-up, two short chords and a long one under falling glitter.</summary>
    public static Sound Win() =>
        (Phrase.Run(0.075, "G4", "C5", "D5", "E5") * 0.5
        + (Phrase.Chord("F4", "A4", "C5", "F5").Shape(Envelope.Hit(0.8)) * 1.2 + Drum()).At(0.32)
        + (Phrase.Chord("G4", "C5", "D5", "G5").Shape(Envelope.Hit(0.8)) * 1.4 + Drum()).At(0.62)
        + (Phrase.Chord("C4", "G4", "C5", "E5", "G5", "C6") + Drum() + Phrase.Glitter(1, 26).At(0.05)).At(0.92)).InRoom(0.2, 1.1);

    /// <summary>Not a punishment: four calm notes down, ending on a chord that asks for another try.</summary>
    public static Sound Lose() =>
        (Soft("E5") + Soft("D5").At(0.24) + Soft("C5").At(0.48) + Soft("A4").At(0.74)
        + (Soft("F3") * 0.6 + Soft("C4") + Soft("E4")).At(0.78) * 0.4).InRoom(0.25, 1.2);

    private static Sound Clink(string note) => Metal.Hit(2350, 0.5) * 0.2 + Bell.Hit(note, 0.6).Shape(Envelope.Hit(0.22)) * 0.5;

    private static Sound Soft(string note) => Marimba.Hit(note, 0.5) + Kalimba.Hit(note, 0.45) * 0.6;

    private static Sound Drum() =>
        Tone.Play(0.3, Pitch.Slide(150, 75, 0.08), 1, 0.3).Shape(Envelope.Hit(0.26)) + Wood.Hit(380, 0.5) * 0.3;
}
