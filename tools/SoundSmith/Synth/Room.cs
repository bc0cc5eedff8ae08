namespace SoundSmith;

/// <summary>A small reverb: eight echo lines that feed each other and lose their highs, heard from left and right.</summary>
public static class Room
{
    // Lengths without common factors, so that the echoes never fall together into a flutter.
    private static readonly int[] Lengths = [1123, 1291, 1447, 1627, 1823, 2011, 2243, 2503];

    // What enters is scattered first, or the first tenth of a second would be a handful of single echoes.
    private static readonly (int Length, double Gain)[] Scatter = [(211, 0.7), (157, 0.7), (563, 0.6), (409, 0.6)];

    /// <summary>The sound with some room around it.</summary>
    public static Sound InRoom(this Sound sound, double wet, double seconds = 0.6) =>
        sound + Echo(sound, seconds).Left * wet;

    /// <summary>Only the echoes, ringing on for so many seconds after the sound.</summary>
    public static (Sound Left, Sound Right) Echo(Sound sound, double seconds, double dullHz = 4500)
    {
        var lines = Array.ConvertAll(Lengths, n => new double[n]);
        var losses = Array.ConvertAll(Lengths, n => Math.Pow(0.001, n / (seconds * Sound.Rate)));
        var dull = 1 - Math.Exp(-Math.Tau * dullHz / Sound.Rate);
        var soft = new double[lines.Length];
        var source = Scatter.Aggregate(sound.HighPass(180), static (scattered, step) => scattered.AllPass(step.Length, step.Gain)).Samples;
        var left = new double[source.Length + Sound.Count(seconds)];
        var right = new double[left.Length];
        for (var i = 0; i < left.Length; i++)
        {
            var sum = 0.0;
            for (var k = 0; k < lines.Length; k++)
            {
                soft[k] += dull * (lines[k][i % Lengths[k]] * losses[k] - soft[k]);
                sum += soft[k];
                if (k % 2 == 0) left[i] += soft[k] * (k % 4 == 0 ? 1 : -1);
                else right[i] += soft[k] * (k % 4 == 1 ? 1 : -1);
            }
            var fresh = i < source.Length ? source[i] : 0;
            for (var k = 0; k < lines.Length; k++)
                lines[k][i % Lengths[k]] = fresh + soft[k] - sum * 2 / lines.Length;
        }
        return (new Sound(left), new Sound(right));
    }
}
