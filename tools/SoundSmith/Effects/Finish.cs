namespace SoundSmith;

/// <summary>The last touch on every effect: no rumble, no dead tail, one common loudness, rounded peaks.</summary>
public static class Finish
{
    /// <summary>How loud effects sound; the music lies well below.</summary>
    public const double Lufs = -16;

    private const double Silence = 0.001;
    // Encoding smears a sharp start backwards; without room for that, the clip would begin with a click.
    private const double Lead = 0.003;

    public static Sound Render(Effect effect)
    {
        var sound = Trim(effect.Recipe().HighPass(40));
        // Rounding the peaks takes some loudness away again, so the gain is found step by step.
        var gain = 1.0;
        for (var i = 0; i < 6; i++)
            gain *= Math.Pow(10, (Lufs - effect.Softer - Loudness.Loudest((sound * gain).Limit().Samples)) / 20);
        return (sound * gain).Limit();
    }

    private static Sound Trim(Sound sound)
    {
        var loudest = sound.Samples.Max(Math.Abs);
        var end = Array.FindLastIndex(sound.Samples, s => Math.Abs(s) > loudest * Silence) + 1;
        var seconds = (double)end / Sound.Rate;
        return new Sound(sound.Samples[..end]).Shape(Envelope.Hold(seconds, 0.0005, Math.Min(0.05, seconds / 4))).At(Lead);
    }
}
