namespace Engine;

/// <summary>
/// Makes the rasters that frames ask for, and limits their memory. In a window no frame waits for a large or a sharper raster: other
/// threads make it, and a draft or the nearest size is shown for the few frames that this takes.
/// </summary>
/// <remarks>
/// Whoever lacks a raster calls <see cref="Want"/>, which picks a way for it. <see cref="WantNow"/> puts it in <see cref="s_wanted"/>, and
/// the frame waits. <see cref="WantSoon"/> puts it in <see cref="s_coming"/>: what a screen that opens can do without moves on to
/// <see cref="s_late"/>, and may come two frames later. <see cref="Order"/> puts it in <see cref="s_ordered"/> for other threads, who take
/// their time. All end with <see cref="Keep"/> in <see cref="s_kept"/>, from which <see cref="Shrink"/> frees the oldest.
/// </remarks>
internal static partial class Rasters
{
    /// <summary>The least size of the draft that stands in for a large raster.</summary>
    public const int DraftPixels = 50_000;
    private const int MostDraftStretch = 6;
    private const long LeastBytes = 32 << 20, SpareBytes = 12 << 20;
    private const int WindowsKept = 5;
    private static readonly List<(PictureSource Source, Raster Raster)> s_kept = [];
    private static readonly List<(PictureSource Source, RasterPlan Plan)> s_wanted = [];
    private static readonly List<(PictureSource Source, Task<Raster> Work)> s_ordered = [];
    // Most cores stay free for the frames.
    private static readonly TaskFactory s_background =
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, 1 + Environment.ProcessorCount / 4).ConcurrentScheduler);

    public static long Bytes { get; private set; }
    public static int Frame { get; private set; }

    /// <summary>False in a headless app, whose frames wait for every raster, so that its pictures are repeatable.</summary>
    public static bool MakesInBackground { get; set; }

    /// <summary>How often a raster was missing.</summary>
    public static int Asked { get; private set; }

    public static bool IsBusy => s_ordered.Count + s_late.Count > 0;

    /// <summary>Waits until the other threads have made what was asked for. The next frame shows it.</summary>
    public static void WaitForOthers() => Task.WaitAll([.. s_ordered.Concat(s_late).Select(static making => making.Work)]);

    /// <summary>True while things are drawn that lie behind a cover. No frame waits for their rasters.</summary>
    public static bool AreHidden { get; set; }

    private static long MostBytes => Math.Max(LeastBytes, 4L * Screen.Width * Screen.Height * WindowsKept);

    /// <summary>Draws something, and lists the rasters that it takes.</summary>
    public static void Watch(List<Raster> used, Action draw)
    {
        Frame++; // no raster has been used in it yet
        draw();
        used.Clear();
        foreach (var (_, raster) in s_kept)
            if (raster.LastUsed == Frame) used.Add(raster);
    }

    /// <summary>Called before each drawing. Takes over what other threads have finished.</summary>
    public static void NextFrame()
    {
        if (Bytes > MostBytes) Shrink(); // not sooner, for the last frame's pictures were computed from their pixels when it was complete
        Frame++;
        if (s_late.Count > 0) TakeLate();
        for (var i = s_ordered.Count - 1; i >= 0; i--)
        {
            var (source, work) = s_ordered[i];
            if (source.Part is { } part) part.LastUsed = Frame; // the other thread reads it, so it must not be freed
            if (!work.IsCompleted && MakesInBackground) continue;
            s_ordered.RemoveAt(i);
            source.IsBeingMade = false;
            Keep(source, work.GetAwaiter().GetResult());
        }
    }

    /// <summary>Asks for a raster. It is made before the frame is shown, or on another thread.</summary>
    /// <param name="asker">The object that is being drawn with it, if any.</param>
    /// <param name="hasOther">True if the picture has a raster of another size that can be shown meanwhile.</param>
    public static void Want(Transform? asker, PictureSource source, RasterPlan plan, bool hasOther)
    {
        Asked++;
        // Scenes change behind a cover, and building one is work enough for a frame.
        var isCovered = AreHidden || Scenes.ChangedInFrame == Time.FrameNumber;
        if (!MakesInBackground) WantNow(asker, source, plan);
        else if (hasOther || source.HasParts || isCovered) Order(asker, source, plan);
        else if (plan.Pixels <= 2 * DraftPixels) WantSoon(asker, source, plan);
        else
        {
            WantSoon(asker, source, plan.ShrunkTo(Math.Max(DraftPixels, plan.Pixels / (MostDraftStretch * MostDraftStretch))));
            Order(asker, source, plan);
        }
    }

    private static void WantNow(Transform? asker, PictureSource source, RasterPlan plan)
    {
        if (s_wanted.Contains((source, plan))) return;
        source.TakePart(asker, plan.Size); // a missing part stands before it in the list, and is made before it
        s_wanted.Add((source, plan));
    }

    private static void Order(Transform? asker, PictureSource source, RasterPlan plan)
    {
        if (source.IsBeingMade || !source.TakePart(asker, plan.Size)) return;
        source.IsBeingMade = true;
        s_ordered.Add((source, Start(source, plan)));

        static Task<Raster> Start(PictureSource source, RasterPlan plan) => s_background.StartNew(() => source.Make(plan, hurries: false));
    }

    /// <summary>Makes the rasters that the frame cannot do without, in parallel. False when none came that it lacked.</summary>
    public static bool MakeWanted()
    {
        if (s_coming.Count > 0 && s_coming.Count + s_late.Count < Crowd) WaitForComing();
        var madeSome = s_wanted.Count > 0;
        if (madeSome) MakeAll();
        if (s_coming.Count > 0) madeSome |= StartComing();
        return madeSome;
    }

    private static void MakeAll()
    {
        var simple = s_wanted.Where(w => !w.Source.HasParts).ToArray();
        var made = new Raster[simple.Length];
        Parallel.For(0, simple.Length, i => made[i] = simple[i].Source.Make(simple[i].Plan));
        for (var i = 0; i < made.Length; i++) Keep(simple[i].Source, made[i]);
        foreach (var (source, plan) in s_wanted.Where(w => w.Source.HasParts).ToArray())
        {
            source.TakePart(null, plan.Size);
            Keep(source, source.Make(plan));
        }
        s_wanted.Clear();
    }

    private static void Keep(PictureSource source, Raster raster)
    {
        raster.LastUsed = Frame;
        source.Add(raster);
        s_kept.Add((source, raster));
        Bytes += raster.Bytes;
    }

    /// <summary>
    /// Frees the least recently used rasters, down to the limit. A screen that needs more keeps what it shows, and some room for what
    /// it shows now and then.
    /// </summary>
    private static void Shrink()
    {
        var needed = SpareBytes;
        foreach (var (_, raster) in s_kept)
            if (raster.LastUsed == Frame) needed += raster.Bytes;
        while (Bytes > Math.Max(MostBytes, needed))
        {
            var oldest = 0;
            for (var i = 1; i < s_kept.Count; i++)
                if (s_kept[i].Raster.LastUsed < s_kept[oldest].Raster.LastUsed) oldest = i;
            var (source, raster) = s_kept[oldest];
            s_kept.RemoveAt(oldest);
            Bytes -= raster.Bytes;
            source.Forget(raster);
            Free(raster);
        }
    }

    /// <summary>Giving memory back to the system takes about a millisecond for a large raster.</summary>
    private static void Free(Raster raster)
    {
        if (MakesInBackground) Task.Run(raster.Image.Dispose);
        else raster.Image.Dispose();
    }
}
