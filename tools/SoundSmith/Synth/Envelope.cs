namespace SoundSmith;

/// <summary>Loudness curves: how a sound begins and goes away.</summary>
public static class Envelope
{
    // A sound counts as gone once it is 60 dB down, as acousticians count it.
    private const double SixtyDecibels = 6.91;

    /// <summary>Struck or plucked: there almost at once, then ringing off for so many seconds.</summary>
    public static Func<double, double> Hit(double ring, double attack = 0.0015) =>
        t => Ramp(t / attack) * Math.Exp(-SixtyDecibels * Math.Max(0, t - attack) / ring);

    /// <summary>Blown or swept: grows until the peak, then sinks to nothing at the end.</summary>
    public static Func<double, double> Swell(double peak, double end) =>
        t => t < peak ? Ramp(t / peak) : Ramp((end - t) / (end - peak));

    /// <summary>Held: fades in and out at the two ends.</summary>
    public static Func<double, double> Hold(double seconds, double fadeIn, double fadeOut) =>
        t => Ramp(t / fadeIn) * Ramp((seconds - t) / fadeOut);

    /// <summary>A rounded step from 0 to 1, which keeps edges free of clicks.</summary>
    public static double Ramp(double x) => x <= 0 ? 0 : x >= 1 ? 1 : 0.5 - 0.5 * Math.Cos(Math.PI * x);
}
