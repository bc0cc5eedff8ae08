using static SoundSmith.Struck;

namespace SoundSmith;

/// <summary>A full box closes; boxes that follow quickly climb a five-note scale, which fits the music at any moment.</summary>
public static class BoxSounds
{
    /// <summary>The notes of the first to the sixth box.</summary>
    public static readonly string[] Scale = ["C5", "D5", "E5", "G5", "A5", "C6"];

    private static readonly string[] Sparks = ["E6", "A6", "G6", "C7", "A6", "D7", "C7", "E7"];

    public static Sound Complete() => Combo(1);

    /// <summary>
    /// The lid claps shut and the combo's own note rings, with a run-up from the note before; longer combos throw more sparks.
    /// </summary>
    public static Sound Combo(int step)
    {
        var note = Ring(step);
        if (step > 1) note = note.At(0.075) + Ring(step - 1).Shape(Envelope.Hit(0.16)) * 0.5;
        return (Lid() + note.At(0.055) + Sparkle(step + 2).At(0.15) * 0.32).InRoom(0.12, 0.7);
    }

    private static Sound Ring(int step) => Marimba.Hit(Scale[step - 1], 0.9) + Kalimba.Hit(Scale[step - 1], 0.7) * 0.5;

    /// <summary>Wood on wood, twice: the lid's edge, then the whole lid.</summary>
    private static Sound Lid() => Wood.Hit(820, 0.9) * 0.8 + Wood.Hit(520, 0.9).At(0.028) * 1.2;

    private static Sound Sparkle(int sparks)
    {
        var all = Bell.Hit(Sparks[0], 0.6);
        for (var i = 1; i < sparks; i++) all += Bell.Hit(Sparks[i], 0.6).At(i * 0.06) * (1 - i * 0.08);
        return all;
    }
}
