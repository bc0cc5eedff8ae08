namespace SoundSmith;

/// <summary>The oscillator: a steady or sliding tone built from its overtones, so that it never grows harsh by itself.</summary>
public static class Tone
{
    /// <summary>A tone at one pitch; the overtones are the levels of 1×, 2×, 3× … the pitch, a plain sine when left out.</summary>
    public static Sound Play(double seconds, Pitch pitch, params double[] overtones) =>
        Play(seconds, _ => pitch.Hz, overtones);

    /// <summary>A tone whose pitch follows a curve over time, such as <see cref="Pitch.Slide"/>.</summary>
    public static Sound Play(double seconds, Func<double, double> hz, params double[] overtones)
    {
        if (overtones.Length == 0) overtones = [1];
        var turn = 0.0;
        return Sound.Draw(seconds, t =>
        {
            var level = 0.0;
            for (var i = 0; i < overtones.Length; i++) level += overtones[i] * Math.Sin(Math.Tau * turn * (i + 1));
            turn += hz(t) / Sound.Rate;
            if (turn >= 1) turn--;
            return level;
        });
    }
}
