namespace SoundSmith;

/// <summary>How well the end of a loop runs into its beginning.</summary>
public sealed class Seam
{
    private const double Around = 0.05;
    private const int Near = 4;
    // Encoding leaves tiny bends, which stand out when the music is calm there. Below this nobody hears them.
    private const double Inaudible = 0.001;

    public Seam(double[] loop)
    {
        var count = Sound.Count(Around);
        double[] joined = [.. loop[^count..], .. loop[..count]];
        double near = 0, far = 0;
        for (var i = 1; i < joined.Length - 1; i++)
        {
            // The second difference of a smooth wave is tiny; a tear in it stands out.
            var bend = Math.Abs(joined[i - 1] - 2 * joined[i] + joined[i + 1]);
            if (Math.Abs(i - count) <= Near) near = Math.Max(near, bend);
            else far = Math.Max(far, bend);
        }
        Edge = near / Math.Max(far, Inaudible);
        Step = 10 * Math.Log10(joined[count..].Sum(s => s * s) / joined[..count].Sum(s => s * s));
    }

    /// <summary>The sharpest bend at the seam against the sharpest one close by: above 1, it may be heard as a click.</summary>
    public double Edge { get; }

    /// <summary>How many decibels the level changes from one side to the other.</summary>
    public double Step { get; }

    public bool IsSmooth => Edge <= 1.5 && Math.Abs(Step) < 6;
}
