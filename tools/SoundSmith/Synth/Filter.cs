namespace SoundSmith;

/// <summary>Tone control: keeps the lows, the highs or a band; the cutoff may move over time.</summary>
public static class Filter
{
    private enum Keep { Low, Band, High }

    public static Sound LowPass(this Sound sound, double hz) => Run(sound, _ => hz, 0.707, Keep.Low);

    public static Sound LowPass(this Sound sound, Func<double, double> hz) => Run(sound, hz, 0.707, Keep.Low);

    public static Sound HighPass(this Sound sound, double hz) => Run(sound, _ => hz, 0.707, Keep.High);

    /// <summary>Keeps a band around the cutoff; the higher q, the narrower and the more it whistles.</summary>
    public static Sound BandPass(this Sound sound, double hz, double q = 1) => Run(sound, _ => hz, q, Keep.Band);

    public static Sound BandPass(this Sound sound, Func<double, double> hz, double q = 1) => Run(sound, hz, q, Keep.Band);

    /// <summary>Lifts what lies above the fundamentals, so that a note stays clear on small speakers.</summary>
    public static Sound Bright(this Sound sound) => sound + sound.HighPass(1200) * 1.5;

    /// <summary>Keeps every tone as loud as it is, and spreads it over echoes that lie so many samples apart.</summary>
    public static Sound AllPass(this Sound sound, int length, double gain)
    {
        var line = new double[length];
        var output = new double[sound.Samples.Length];
        for (var i = 0; i < output.Length; i++)
        {
            var late = line[i % length];
            var fresh = sound.Samples[i] + gain * late;
            line[i % length] = fresh;
            output[i] = late - gain * fresh;
        }
        return new Sound(output);
    }

    // A state-variable filter with trapezoidal steps: it stays stable while the cutoff sweeps.
    private static Sound Run(Sound sound, Func<double, double> hz, double q, Keep keep)
    {
        var output = new double[sound.Samples.Length];
        double first = 0, second = 0, damping = 1 / q, cutoff = 0, g = 0;
        for (var i = 0; i < output.Length; i++)
        {
            if (hz((double)i / Sound.Rate) is var wanted && wanted != cutoff)
            {
                cutoff = wanted;
                g = Math.Tan(Math.PI * Math.Min(cutoff, 0.45 * Sound.Rate) / Sound.Rate);
            }
            var high = (sound.Samples[i] - (damping + g) * first - second) / (1 + g * (g + damping));
            var band = g * high + first;
            var low = g * band + second;
            first = g * high + band;
            second = g * band + low;
            output[i] = keep switch { Keep.Low => low, Keep.Band => band * damping, _ => high };
        }
        return new Sound(output);
    }
}
