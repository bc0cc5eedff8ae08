
namespace Engine;

/// <summary>Limits the memory of all rasters, and the time that a frame spends on making sharper ones.</summary>
internal static class Rasters
{
    private const long MostBytes = 256 << 20;
    private const long MostSharperBytes = 4 << 20;
    private static readonly List<(PictureSource Source, Raster Raster)> s_kept = [];
    private static readonly List<(PictureSource Source, RasterPlan Plan)> s_wanted = [];
    private static long s_bytes, s_wantedBytes;

    public static int Frame { get; private set; }

    /// <summary>
    /// False when sharper rasters must wait for the next frame. Always true in a headless app, so that its pictures are repeatable.
    /// </summary>
    public static bool HaveTime => Time.Manual || s_wantedBytes < MostSharperBytes;

    /// <summary>Called before each drawing.</summary>
    public static void NextFrame()
    {
        Frame = Frame + 1;
        s_wantedBytes = 0;
    }

    /// <summary>Asks for a picture that is to be made before the frame is shown.</summary>
    public static void Want(PictureSource source, RasterPlan plan)
    {
        if (s_wanted.Contains((source, plan))) return;
        source.WantParts(plan.Size); // they stand before it in the list, and are made before it
        s_wanted.Add((source, plan));
        s_wantedBytes += 4L * plan.Part.Width * plan.Part.Height;
    }

    /// <summary>
    /// Makes all requested rasters in parallel, so that a new screen opens without delay. False when none were requested.
    /// </summary>
    public static bool MakeWanted()
    {
        if (s_wanted.Count == 0) return false;
        MakeAll();
        return true;
    }

    private static void MakeAll()
    {
        var simple = s_wanted.Where(w => !w.Source.HasParts).ToArray();
        var made = new Raster[simple.Length];
        Parallel.For(0, simple.Length, i => made[i] = simple[i].Source.Make(simple[i].Plan));
        for (var i = 0; i < made.Length; i++) Keep(simple[i].Source, made[i]);
        foreach (var (source, plan) in s_wanted.Where(w => w.Source.HasParts).ToArray()) Keep(source, source.Make(plan));
        s_wanted.Clear();
        if (s_bytes > MostBytes) Shrink();
    }

    private static void Keep(PictureSource source, Raster raster)
    {
        raster.LastUsed = Frame;
        source.Add(raster);
        s_kept.Add((source, raster));
        s_bytes += raster.Bytes;
    }

    /// <summary>Frees the least recently used rasters, down to three quarters of the limit.</summary>
    private static void Shrink()
    {
        s_kept.Sort(static (a, b) => b.Raster.LastUsed.CompareTo(a.Raster.LastUsed));
        while (s_bytes > MostBytes / 4 * 3 && s_kept[^1] is var (source, raster) && raster.LastUsed < Frame)
        {
            s_kept.RemoveAt(s_kept.Count - 1);
            s_bytes -= raster.Bytes;
            source.Forget(raster);
            raster.Image.Dispose();
        }
    }
}
