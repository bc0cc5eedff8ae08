namespace SoundSmith;

/// <summary>A stretch of mono sound that recipes add, delay, shape and filter like a value.</summary>
public sealed class Sound(double[] samples)
{
    public const int Rate = 44100;

    public double[] Samples { get; } = samples;

    /// <summary>Draws a sound from a function that is asked for each sample in order, by its time in seconds.</summary>
    public static Sound Draw(double seconds, Func<double, double> level)
    {
        var samples = new double[Count(seconds)];
        for (var i = 0; i < samples.Length; i++) samples[i] = level((double)i / Rate);
        return new Sound(samples);
    }

    public static int Count(double seconds) => (int)Math.Round(seconds * Rate);

    public static Sound operator +(Sound a, Sound b)
    {
        var (longer, shorter) = a.Samples.Length >= b.Samples.Length ? (a, b) : (b, a);
        var sum = (double[])longer.Samples.Clone();
        for (var i = 0; i < shorter.Samples.Length; i++) sum[i] += shorter.Samples[i];
        return new Sound(sum);
    }

    public static Sound operator *(Sound sound, double gain) => new(Array.ConvertAll(sound.Samples, s => s * gain));

    /// <summary>The same sound, starting later.</summary>
    public Sound At(double seconds)
    {
        var start = Count(seconds);
        var later = new double[start + Samples.Length];
        Samples.CopyTo(later, start);
        return new Sound(later);
    }

    /// <summary>The sound under a loudness curve over time, as <see cref="Envelope"/> makes them.</summary>
    public Sound Shape(Func<double, double> envelope)
    {
        var shaped = new double[Samples.Length];
        for (var i = 0; i < shaped.Length; i++) shaped[i] = Samples[i] * envelope((double)i / Rate);
        return new Sound(shaped);
    }
}
