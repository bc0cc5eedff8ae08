namespace SoundSmith;

/// <summary>Rounds off peaks. It has no memory, so a loop stays seamless through it.</summary>
public static class Limiter
{
    private const double Knee = 0.6;
    // Encoding may lift a peak a little; this leaves room below the -1 dB that the check allows.
    private const double Ceiling = 0.82;

    public static Sound Limit(this Sound sound) => new(Array.ConvertAll(sound.Samples, Limit));

    private static double Limit(double level)
    {
        var over = Math.Abs(level) - Knee;
        return over <= 0 ? level : Math.Sign(level) * (Knee + (Ceiling - Knee) * Math.Tanh(over / (Ceiling - Knee)));
    }
}
