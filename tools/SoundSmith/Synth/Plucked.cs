namespace SoundSmith;

/// <summary>A soft string: the bend that the finger leaves in it runs round a loop as long as the string and dulls on the way.</summary>
public static class Plucked
{
    // Where the finger takes the string, as a part of its length.
    private const double Finger = 0.22;

    public static Sound Pluck(Pitch pitch, double force = 0.8, double ring = 1.6)
    {
        var period = Sound.Rate / pitch.Hz;
        var loop = (int)(period - 0.6);
        // The rest of the period that whole samples cannot give; without it high strings are out of tune.
        var rest = period - 0.5 - loop;
        var tuning = (1 - rest) / (1 + rest);
        var loss = Math.Pow(0.001, 1 / (ring * pitch.Hz));

        // The second of two rounds, so that the softened bend joins up with itself.
        var line = Sound.Draw(2.0 * loop / Sound.Rate, t => t * pitch.Hz % 1 < Finger ? 1 - Finger : -Finger)
            .LowPass(700 + 4500 * force * force).Samples[^loop..];

        double last = 0, before = 0, tuned = 0;
        var samples = new double[Sound.Count(ring)];
        for (var i = 0; i < samples.Length; i++)
        {
            var now = line[i % loop];
            samples[i] = now;
            var soft = loss * 0.5 * (now + last);
            last = now;
            tuned = tuning * (soft - tuned) + before;
            before = soft;
            line[i % loop] = tuned;
        }
        return new Sound(samples).HighPass(60).Shape(Envelope.Hold(ring, 0.002, 0.1)) * force;
    }
}
