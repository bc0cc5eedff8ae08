using System.Diagnostics;

namespace Engine;

/// <summary>Bounds the memory of all pictures' pixels, and the time that a frame spends on making better ones.</summary>
internal static class Rasters
{
    private const long MostBytes = 256 << 20;
    private static readonly TimeSpan s_share = TimeSpan.FromMilliseconds(3);
    private static readonly List<Raster> s_kept = [];
    private static long s_bytes, s_frameStart;

    public static int Frame { get; private set; }

    /// <summary>
    /// False when sharper pictures must wait for the next frame. A caller that moves the clock has all time, so that its
    /// pictures are always the same.
    /// </summary>
    public static bool HaveTime => Time.Manual || Stopwatch.GetElapsedTime(s_frameStart) < s_share;

    /// <summary>Called before each drawing.</summary>
    public static void NextFrame()
    {
        Frame++;
        s_frameStart = Stopwatch.GetTimestamp();
    }

    public static void Keep(Raster raster)
    {
        s_kept.Add(raster);
        s_bytes += raster.Bytes;
        if (s_bytes > MostBytes) Shrink();
    }

    /// <summary>Lets the ones go that were not seen for longest, down to three quarters of the limit.</summary>
    private static void Shrink()
    {
        s_kept.Sort(static (a, b) => b.LastUsed.CompareTo(a.LastUsed));
        while (s_bytes > MostBytes / 4 * 3 && s_kept[^1].LastUsed < Frame)
        {
            s_bytes -= s_kept[^1].Bytes;
            s_kept[^1].Free();
            s_kept.RemoveAt(s_kept.Count - 1);
        }
    }
}
