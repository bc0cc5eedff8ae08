namespace SoundSmith;

/// <summary>
/// Loudness as ears judge it (ITU-R BS.1770, in LUFS): deep tones count less, high ones a little more.
/// A mono clip counts twice, since the game plays it from both speakers.
/// </summary>
public static class Loudness
{
    // Ears add up what falls within about a fifth of a second, so this is how loud a short sound seems.
    private const double Moment = 0.2;
    private const double Block = 0.4;

    /// <summary>The loudest moment: the measure for short effects.</summary>
    public static double Loudest(params double[][] channels) => ToLufs(Powers(channels, Moment, Moment / 16).Max());

    /// <summary>The whole piece with its silences left out: the measure for music.</summary>
    public static double Overall(params double[][] channels)
    {
        var blocks = Powers(channels, Block, Block / 4).Where(p => ToLufs(p) > -70).ToList();
        var gate = ToLufs(blocks.Average()) - 10;
        return ToLufs(blocks.Where(p => ToLufs(p) > gate).Average());
    }

    private static double ToLufs(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    /// <summary>Mean power in overlapping windows; sounds shorter than a window are followed by silence.</summary>
    private static IEnumerable<double> Powers(double[][] channels, double window, double step)
    {
        int size = Sound.Count(window), hop = Sound.Count(step);
        var sums = new double[Math.Max(channels[0].Length, size) + 1];
        foreach (var channel in channels)
        {
            var weighted = Weigh(channel);
            var sum = 0.0;
            for (var i = 0; i < sums.Length - 1; i++)
            {
                if (i < weighted.Length) sum += weighted[i] * weighted[i] * (channels.Length == 1 ? 2 : 1);
                sums[i + 1] += sum;
            }
        }
        for (var start = 0; start + size < sums.Length; start += hop) yield return (sums[start + size] - sums[start]) / size;
    }

    // The standard's two filters, for 44.1 kHz: the head lifts the highs, the ear drops the lows.
    private static double[] Weigh(double[] samples) =>
        Biquad(Biquad(samples, 1.5308412, -2.6509800, 1.1690790, -1.6636551, 0.7125954), 1, -2, 1, -1.9891697, 0.9891990);

    private static double[] Biquad(double[] input, double b0, double b1, double b2, double a1, double a2)
    {
        var output = new double[input.Length];
        double first = 0, second = 0;
        for (var i = 0; i < input.Length; i++)
        {
            output[i] = b0 * input[i] + first;
            first = b1 * input[i] - a1 * output[i] + second;
            second = b2 * input[i] - a2 * output[i];
        }
        return output;
    }
}
