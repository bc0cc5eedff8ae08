namespace SoundSmith;

/// <summary>Little musical gestures that several effects share, so that they sound like one family.</summary>
public static class Phrase
{
    private static readonly string[] Sparks = ["G6", "A6", "C7", "D7", "E7", "G7"];

    /// <summary>Notes one after the other on warm wooden bars.</summary>
    public static Sound Run(double step, params string[] notes) =>
        Sum(notes, (note, i) => (Struck.Marimba.Hit(note) + Struck.Kalimba.Hit(note, 0.6) * 0.4).At(i * step));

    /// <summary>Notes together, rolled just enough to sound played by hands.</summary>
    public static Sound Chord(params string[] notes) => Run(0.012, notes) * 0.6;

    /// <summary>Tiny bells falling at random, all from the scale of the music.</summary>
    public static Sound Glitter(double seconds, int sparks) =>
        Noise.Scatter(seconds, sparks, sparks, random =>
            Struck.Bell.Hit(Sparks[random.Next(Sparks.Length)], 0.2 + 0.5 * random.NextDouble())) * 0.35;

    public static Sound Sum(string[] notes, Func<string, int, Sound> play) =>
        notes.Select(play).Aggregate((all, next) => all + next);
}
