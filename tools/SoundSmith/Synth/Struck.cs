namespace SoundSmith;

/// <summary>One way in which a struck thing swings: its pitch against the lowest one, how loud, and how long it rings at 440 Hz.</summary>
public readonly record struct Mode(double Ratio, double Level, double Ring);

/// <summary>A thing to strike, told by the way it swings and by the knock of the mallet on it.</summary>
public sealed record Struck(double Knock, double KnockHz, params Mode[] Modes)
{
    public static readonly Struck Marimba = new(0.6, 700, new(1, 1, 1.3), new(3.97, 0.34, 0.36), new(9.6, 0.12, 0.1));

    /// <summary>A thumb piano: two swings close together make it shimmer slowly.</summary>
    public static readonly Struck Kalimba = new(0.7, 900,
        new(1, 0.8, 1.5), new(1.003, 0.25, 1.8), new(2, 0.14, 0.6), new(5.4, 0.16, 0.2), new(11, 0.06, 0.06));

    public static readonly Struck Bell = new(0.1, 4000,
        new(1, 1, 1.6), new(1.002, 0.3, 1.6), new(2.76, 0.3, 0.7), new(5.4, 0.12, 0.3));

    /// <summary>A hollow block of soft wood: hardly any pitch left after a tenth of a second.</summary>
    public static readonly Struck Wood = new(0.9, 1400, new(1, 1, 0.12), new(2.57, 0.4, 0.06), new(4.2, 0.15, 0.03));

    public static readonly Struck Glass = new(0.3, 6000,
        new(1, 1, 0.5), new(2.32, 0.7, 0.35), new(4.25, 0.4, 0.22), new(6.6, 0.2, 0.14));

    /// <summary>Thin pressed metal: a pot lid, a latch, a coin.</summary>
    public static readonly Struck Metal = new(0.4, 5000,
        new(1, 0.8, 0.5), new(1.58, 0.6, 0.42), new(2.24, 0.5, 0.34), new(2.92, 0.35, 0.26), new(4.1, 0.2, 0.16));

    /// <summary>Strikes it; force runs from 0 to 1, and a harder blow sounds brighter as well as louder.</summary>
    public Sound Hit(Pitch pitch, double force = 0.8)
    {
        // Small things ring shorter than big ones.
        var size = Math.Pow(440 / pitch.Hz, 0.6);
        var samples = new double[Sound.Count(Modes.Max(m => m.Ring) * size)];
        foreach (var mode in Modes)
            Swing(samples, pitch.Hz * mode.Ratio, force * mode.Level * Math.Pow(force, 0.5 * Math.Log(mode.Ratio)), mode.Ring * size);

        var knock = Noise.Hiss(0.03, (int)pitch.Hz).BandPass(KnockHz, 0.8).Shape(Envelope.Hit(0.025, 0.001));
        return new Sound(samples).Shape(Envelope.Hold(samples.Length / (double)Sound.Rate, 0.0012, 0.02))
            + knock * (Knock * force * force);
    }

    // A ringing two-pole resonator costs two multiplications a sample, where a sine for each would make music slow to render.
    private static void Swing(double[] samples, double hz, double level, double ring)
    {
        if (hz > 0.45 * Sound.Rate) return;
        var turn = Math.Tau * hz / Sound.Rate;
        var decay = Math.Exp(-6.91 / (ring * Sound.Rate));
        double back = 2 * decay * Math.Cos(turn), back2 = decay * decay;
        double last = 0, now = level * decay * Math.Sin(turn);
        for (var i = 1; i < samples.Length; i++)
        {
            samples[i] += now;
            (last, now) = (now, back * now - back2 * last);
        }
    }
}
