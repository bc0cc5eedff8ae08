using static SoundSmith.Struck;

namespace SoundSmith;

/// <summary>The side game at the food counter, all in plates, bells and fingertips.</summary>
public static class KitchenSounds
{
    /// <summary>Food is taken off its plate: a plucked string and the plate's edge.</summary>
    public static Sound PickFood() =>
        Plucked.Pluck("E5", 0.8, 0.3) * 0.8 + Glass.Hit(1900, 0.4).Shape(Envelope.Hit(0.1)) * 0.2 + Wood.Hit(900, 0.5) * 0.25;

    /// <summary>The wrong food: two muted low notes that shake their head.</summary>
    public static Sound PickFoodFail() =>
        (Muted("E4") + Muted("C4").At(0.11)).LowPass(2200);

    /// <summary>Food flies to the order: a quick little leap upwards.</summary>
    public static Sound Collect() =>
        (Tone.Play(0.16, Pitch.Slide(420, 840, 0.09), 1, 0.1).Shape(Envelope.Hit(0.14)) * 0.7
        + Kalimba.Hit("A5", 0.7).Shape(Envelope.Hit(0.4)).At(0.06)).InRoom(0.08, 0.4);

    /// <summary>The order is ready: the cook strikes the counter bell.</summary>
    public static Sound OrderComplete() =>
        (Wood.Hit(700, 0.6) * 0.4 + Bell.Hit("G6", 0.8) * 0.5 + Bell.Hit("G6", 0.8).At(0.13) * 0.5
        + (Marimba.Hit("C5") + Marimba.Hit("E5") + Marimba.Hit("G5")).At(0.13) * 0.5).InRoom(0.14, 0.7);

    /// <summary>All orders served: a short skipping tune.</summary>
    public static Sound Win() =>
        (Phrase.Run(0.11, "C5", "E5", "D5", "G5") + Phrase.Chord("C4", "G4", "E5", "C6").At(0.5)
        + Phrase.Glitter(0.6, 14).At(0.54)).InRoom(0.18, 0.9);

    private static Sound Muted(string note) => Marimba.Hit(note, 0.8).Shape(Envelope.Hit(0.16)) + Wood.Hit(300, 0.5) * 0.3;
}
