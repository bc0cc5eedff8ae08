namespace SoundSmith;

/// <summary>Everything without a pitch: hiss, and handfuls of small sounds thrown at random.</summary>
public static class Noise
{
    /// <summary>White noise. The seed keeps a recipe sounding the same each time it is made.</summary>
    public static Sound Hiss(double seconds, int seed = 1)
    {
        var random = new Random(seed);
        return Sound.Draw(seconds, _ => random.NextDouble() * 2 - 1);
    }

    /// <summary>Throws a number of grains into a stretch of time; a lean above 1 crowds them towards the start.</summary>
    public static Sound Scatter(double seconds, int grains, int seed, Func<Random, Sound> grain, double lean = 1)
    {
        var random = new Random(seed);
        var all = new double[Sound.Count(seconds + 1)];
        var end = 0;
        for (var i = 0; i < grains; i++)
        {
            var start = Sound.Count(seconds * Math.Pow(random.NextDouble(), lean));
            var samples = grain(random).Samples;
            for (var k = 0; k < samples.Length && start + k < all.Length; k++) all[start + k] += samples[k];
            end = Math.Max(end, Math.Min(all.Length, start + samples.Length));
        }
        return new Sound(all[..end]);
    }
}
