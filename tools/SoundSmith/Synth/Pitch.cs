namespace SoundSmith;

/// <summary>How high a tone is; written as a note name such as "F#4" or "Bb4" or as a number of hertz.</summary>
public readonly record struct Pitch(double Hz)
{
    private const string Letters = "C D EF G A B";

    public static implicit operator Pitch(double hz) => new(hz);

    public static implicit operator Pitch(string note)
    {
        var semitone = Letters.IndexOf(note[0]) + note[1] switch { '#' => 1, 'b' => -1, _ => 0 };
        var octave = note[^1] - '0';
        return new Pitch(440 * Math.Pow(2, octave - 4 + (semitone - 9) / 12.0));
    }

    /// <summary>Its key on a keyboard, where A4 is 69.</summary>
    public int Key => (int)Math.Round(69 + 12 * Math.Log2(Hz / 440));

    /// <summary>The name of the nearest note.</summary>
    public string Name => $"{"C C#D D#E F F#G G#A A#B "[(Key % 12 * 2)..][..2].TrimEnd()}{Key / 12 - 1}";

    /// <summary>This pitch moved by semitones.</summary>
    public Pitch Up(double semitones) => new(Hz * Math.Pow(2, semitones / 12));

    /// <summary>A slide from one pitch to another that arrives after so many seconds and stays there.</summary>
    public static Func<double, double> Slide(Pitch from, Pitch to, double seconds) =>
        t => from.Hz * Math.Pow(to.Hz / from.Hz, Math.Min(1, t / seconds));
}
