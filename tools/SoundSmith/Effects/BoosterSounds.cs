using static SoundSmith.Struck;

namespace SoundSmith;

/// <summary>The helpers on the dock, and the little ceremony when a new one is won.</summary>
public static class BoosterSounds
{
    private const double Drive = 0.5;

    /// <summary>The cart rolls in for half a second, bumps to a stop and rings its bell.</summary>
    public static Sound CartEnter() =>
        (Wheels().Shape(Envelope.Hold(Drive + 0.05, 0.25, 0.08))
        + (Wood.Hit(300, 0.8) + Bell.Hit("E6", 0.6).At(0.03) * 0.3 + Bell.Hit("G6", 0.6).At(0.12) * 0.3).At(Drive)).InRoom(0.1, 0.5);

    /// <summary>The bell, a push, and the cart rolls away.</summary>
    public static Sound CartExit() =>
        (Bell.Hit("G6", 0.6) * 0.25 + Bell.Hit("E6", 0.6).At(0.08) * 0.25 + Wood.Hit(340, 0.7) * 0.8
        + Wheels().Shape(Envelope.Hold(Drive + 0.05, 0.04, 0.42)).At(0.03)).InRoom(0.1, 0.5);

    /// <summary>A friendly hum winds up and pulls the air along, until something clicks onto the magnet.</summary>
    public static Sound Magnet()
    {
        var pull = Pitch.Slide("A3", "C5", 0.42);
        var hum = Tone.Play(0.46, t => pull(t) * (1 + 0.03 * Math.Sin(Math.Tau * 12 * t)), 1, 0.5, 0.3, 0.15, 0.08);
        var air = Noise.Hiss(0.46, 3).BandPass(Pitch.Slide(700, 3200, 0.42), 1.6);
        return ((hum * 0.4 + air * 0.6).Shape(Envelope.Swell(0.22, 0.45))
            + (Metal.Hit(1250, 0.7) * 0.5 + Wood.Hit(600) * 0.6).At(0.4)).InRoom(0.12, 0.5);
    }

    /// <summary>The tray slides longer and a new place pops out of it.</summary>
    public static Sound Tray() =>
        (Noise.Hiss(0.22, 2).BandPass(Pitch.Slide(700, 1500, 0.2), 1.2).Shape(Envelope.Swell(0.15, 0.22)) * 0.6
        + (Tone.Play(0.2, Pitch.Slide(300, 660, 0.08), 1, 0.1).Shape(Envelope.Hit(0.16)) + Wood.Hit(620) * 0.5).At(0.2)
        + (Marimba.Hit("D5", 0.7) + Marimba.Hit("G5", 0.8).At(0.08)).At(0.24) * 0.6).InRoom(0.1, 0.5);

    /// <summary>The wand: a run up the scale on small bells, in a veil of glitter.</summary>
    public static Sound Wand()
    {
        string[] run = ["C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6", "G6", "A6", "C7"];
        var notes = Phrase.Sum(run, (note, i) => (Kalimba.Hit(note, 0.7) * 0.5 + Bell.Hit(note, 0.5) * 0.3).At(0.045 * i));
        return (notes + Phrase.Glitter(0.9, 26)).InRoom(0.25, 1);
    }

    /// <summary>A present opens on the screen: three warm notes up and a chord.</summary>
    public static Sound UnlockPopup() =>
        (Marimba.Hit("G4") + Marimba.Hit("C5").At(0.1) + Marimba.Hit("E5").At(0.2)
        + Phrase.Chord("C4", "G4", "C5", "G5").At(0.32) + Phrase.Glitter(0.6, 14).At(0.34)).InRoom(0.18, 0.9);

    /// <summary>The new helper blooms out of a flash.</summary>
    public static Sound UnlockShow() =>
        (Noise.Hiss(0.5, 4).BandPass(Pitch.Slide(600, 5000, 0.25), 1).Shape(Envelope.Swell(0.12, 0.5)) * 0.35
        + Phrase.Chord("F4", "C5", "E5", "A5").At(0.06) + Phrase.Glitter(0.5, 14).At(0.1)).InRoom(0.2, 0.9);

    /// <summary>It drops into its place on the dock: a firm thump and a small answer from the bells.</summary>
    public static Sound UnlockReachTarget() =>
        (Tone.Play(0.2, Pitch.Slide(190, 95, 0.08), 1, 0.3).Shape(Envelope.Hit(0.18)) + Wood.Hit(560) * 0.6
        + (Kalimba.Hit("G5") + Kalimba.Hit("C6").At(0.08)).At(0.05) * 0.7 + Phrase.Glitter(0.25, 6).At(0.12)).InRoom(0.14, 0.6);

    private static Sound Wheels()
    {
        var rumble = Noise.Hiss(Drive + 0.05, 5).BandPass(300, 1.2).LowPass(900);
        var rattle = Noise.Scatter(Drive, 22, 6, random =>
            Wood.Hit(700 + 500 * random.NextDouble(), 0.5) * 0.5 + Metal.Hit(1700 + 900 * random.NextDouble(), 0.3)
                .Shape(Envelope.Hit(0.05)) * 0.2);
        return rumble * 0.7 + rattle * 0.8;
    }
}
