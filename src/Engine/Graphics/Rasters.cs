using System.Diagnostics;

namespace Engine;

/// <summary>
/// Which scales pictures become pixels at, and how many of those are kept. Scales are steps of 1.25 counted from the
/// interface's own, so that buttons and icons at rest are pixel for pixel.
/// </summary>
internal static class Rasters
{
    private const float Step = 1.25f;
    private const long MostBytes = 256 << 20;
    private const double SettleSeconds = .25;
    private static readonly List<(Raster Raster, Action Forget)> s_kept = [];
    private static long s_bytes, s_resizedAt;
    private static float s_unit = Canvas.ScaleFactor, s_newUnit = Canvas.ScaleFactor;

    public static int Frame { get; private set; }

    public static int StepFor(float scale) => (int)MathF.Ceiling(MathF.Log(MathF.Max(scale, 1e-3f) / s_unit, Step) - .02f);
    public static float ScaleOf(int step) => s_unit * MathF.Pow(Step, step);

    /// <summary>Called before each drawing. After a change of the window's size all pictures are made anew, once it stands still.</summary>
    public static void NextFrame()
    {
        Frame++;
        if (s_newUnit != Canvas.ScaleFactor) (s_newUnit, s_resizedAt) = (Canvas.ScaleFactor, Stopwatch.GetTimestamp());
        if (s_unit == s_newUnit || (!Time.Manual && Stopwatch.GetElapsedTime(s_resizedAt).TotalSeconds < SettleSeconds)) return;
        s_unit = s_newUnit;
        while (s_kept.Count > 0) DropLast();
    }

    public static Raster Keep(Raster raster, Action forget)
    {
        s_kept.Add((raster, forget));
        s_bytes += raster.Bytes;
        if (s_bytes > MostBytes) Shrink();
        return raster;
    }

    /// <summary>Lets the ones go that were not seen for longest, down to three quarters of the limit.</summary>
    private static void Shrink()
    {
        s_kept.Sort(static (a, b) => b.Raster.LastUsed.CompareTo(a.Raster.LastUsed));
        while (s_bytes > MostBytes / 4 * 3 && s_kept[^1].Raster.LastUsed < Frame) DropLast();
    }

    private static void DropLast()
    {
        var (raster, forget) = s_kept[^1];
        s_kept.RemoveAt(s_kept.Count - 1);
        s_bytes -= raster.Bytes;
        forget();
        raster.Image.Dispose();
    }
}
