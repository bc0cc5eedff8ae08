namespace Engine;

/// <summary>
/// Makes the rasters that frames ask for, and limits their memory. In a window no frame waits for a large or a sharper raster: other
/// threads make it, and a draft or the nearest size is shown for the few frames that this takes.
/// </summary>
internal static class Rasters
{
    /// <summary>The least size of the draft that stands in for a large raster.</summary>
    public const int DraftPixels = 50_000;
    private const int MostDraftStretch = 6;
    private const long LeastBytes = 32 << 20, LeastSpareBytes = 12 << 20;
    /// <summary>Room for so many pictures as large as the window: for all, and beyond what the screen shows at once.</summary>
    private const int WindowsKept = 5, SpareWindows = 2;
    /// <summary>So many missing rasters at once mean that a screen is opening.</summary>
    private const int Crowd = 3;
    private const int MostFramesLate = 2;
    private static readonly TimeSpan s_patience = TimeSpan.FromMilliseconds(3);
    private static readonly List<(PictureSource Source, Raster Raster)> s_kept = [];
    private static readonly List<Job> s_jobs = [];
    private static int s_lateSince;
    // Most cores stay free for the frames.
    private static readonly TaskFactory s_background =
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, 1 + Environment.ProcessorCount / 4).ConcurrentScheduler);

    /// <summary>How long a missing raster may take.</summary>
    private enum Urgency
    {
        /// <summary>As long as it wants, on other threads: something else is shown meanwhile.</summary>
        Later,
        /// <summary>Two frames, for the thing fades in and hardly shows in its first ones.</summary>
        WhileFaint,
        /// <summary>Two frames if a screen is opening, which asks for dozens at once. Else the frame waits.</summary>
        Soon,
        /// <summary>The frame waits: what is on the screen already would blink.</summary>
        Now,
    }

    /// <summary>A raster that is still to be made.</summary>
    private sealed class Job(PictureSource source, RasterPlan plan, Urgency urgency)
    {
        public PictureSource Source { get; } = source;
        public RasterPlan Plan { get; } = plan;
        public Urgency Urgency { get; set; } = urgency;
        /// <summary>Null until another thread has begun.</summary>
        public Task<Raster>? Work { get; set; }
        public bool MayBeLate => Urgency is Urgency.WhileFaint or Urgency.Soon;
    }

    public static long Bytes { get; private set; }
    public static int Frame { get; private set; }

    /// <summary>False in a headless app, whose frames wait for every raster, so that its pictures are repeatable.</summary>
    public static bool MakesInBackground { get; set; }

    /// <summary>How often a raster was missing.</summary>
    public static int Asked { get; private set; }

    public static bool IsBusy => s_jobs.Exists(static job => job.Work != null);

    /// <summary>How much longer the present frame may spend on rasters that it can do without.</summary>
    public static TimeSpan TimeLeft => s_patience - App.SpentOnFrame is { Ticks: > 0 } left ? left : TimeSpan.Zero;

    /// <summary>Waits until the other threads have made what was asked for. The next frame shows it.</summary>
    public static void WaitForOthers() => Task.WaitAll([.. s_jobs.Select(static job => job.Work).OfType<Task>()]);

    /// <summary>True while things are drawn that lie behind a cover. No frame waits for their rasters.</summary>
    public static bool AreHidden { get; set; }

    private static long WindowBytes => 4L * Screen.Width * Screen.Height;
    private static long MostBytes => Math.Max(LeastBytes, WindowsKept * WindowBytes);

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
        if (s_jobs.Count == 0) return;
        TakeLate();
        for (var i = s_jobs.Count - 1; i >= 0; i--)
        {
            var job = s_jobs[i];
            if (job.Urgency != Urgency.Later) continue;
            if (job.Source.Part is { } part) part.LastUsed = Frame; // the other thread reads it, so it must not be freed
            if (job.Work!.IsCompleted || !MakesInBackground) Take(job);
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
        if (!MakesInBackground) Add(asker, source, plan, Urgency.Now);
        else if (hasOther || source.HasParts || isCovered) Order(asker, source, plan);
        else if (plan.Pixels <= 2 * DraftPixels) Add(asker, source, plan, UrgencyFor(asker));
        else
        {
            var draft = plan.ShrunkTo(Math.Max(DraftPixels, plan.Pixels / (MostDraftStretch * MostDraftStretch)));
            Add(asker, source, draft, UrgencyFor(asker));
            Order(asker, source, plan);
        }
    }

    private static Urgency UrgencyFor(Transform? asker)
    {
        if (asker is not { Seen.IsComing: true }) return Urgency.Now;
        return asker.Seen.IsFaint ? Urgency.WhileFaint : Urgency.Soon;
    }

    /// <summary>Lists a job for <see cref="MakeWanted"/>. The most urgent of its askers counts.</summary>
    private static void Add(Transform? asker, PictureSource source, RasterPlan plan, Urgency urgency)
    {
        var isUnderWay = s_jobs.Exists(job => job.Source == source && job is { MayBeLate: true, Work: not null });
        if (isUnderWay && urgency != Urgency.Now) return;
        if (s_jobs.Find(job => job.Source == source && job.Plan == plan && job.Work == null) is { } known)
        {
            if (urgency > known.Urgency) known.Urgency = urgency;
            return;
        }
        source.TakePart(asker, plan.Size); // a missing part stands before it in the list, and is made before it
        s_jobs.Add(new(source, plan, urgency));
    }

    /// <summary>Lets another thread begin, with one raster of a picture at a time.</summary>
    private static void Order(Transform? asker, PictureSource source, RasterPlan plan)
    {
        if (IsMaking(source) || !source.TakePart(asker, plan.Size)) return;
        s_jobs.Add(new(source, plan, Urgency.Later) { Work = s_background.StartNew(() => source.Make(plan, hurries: false)) });
    }

    /// <summary>True while another thread makes a raster of this picture that may take its time.</summary>
    public static bool IsMaking(PictureSource source) => s_jobs.Exists(job => job.Source == source && job.Urgency == Urgency.Later);

    /// <summary>Makes the rasters that the frame cannot do without, in parallel. False when none came that it lacked.</summary>
    public static bool MakeWanted()
    {
        if (s_jobs.Count == 0) return false;
        if (s_jobs.Count(static job => job.MayBeLate) < Crowd)
            foreach (var job in s_jobs)
                if (job is { Urgency: Urgency.Soon, Work: null }) job.Urgency = Urgency.Now;
        var madeSome = MakeAll(s_jobs.FindAll(static job => job.Urgency == Urgency.Now));
        return BeginComing() || madeSome;
    }

    private static bool MakeAll(List<Job> jobs)
    {
        var simple = jobs.FindAll(static job => !job.Source.HasParts);
        var made = new Raster[simple.Count];
        Parallel.For(0, made.Length, i => made[i] = simple[i].Source.Make(simple[i].Plan));
        for (var i = 0; i < made.Length; i++) Keep(simple[i].Source, made[i]);
        foreach (var job in jobs.Where(static job => job.Source.HasParts))
        {
            job.Source.TakePart(null, job.Plan.Size);
            Keep(job.Source, job.Source.Make(job.Plan));
        }
        s_jobs.RemoveAll(static job => job.Urgency == Urgency.Now);
        return jobs.Count > 0;
    }

    /// <summary>Begins with what may be late. True if some were made at once.</summary>
    private static bool BeginComing()
    {
        var coming = s_jobs.FindAll(static job => job is { MayBeLate: true, Work: null });
        if (coming.Count == 0) return false;
        if (!s_jobs.Exists(static job => job is { MayBeLate: true, Work: not null })) s_lateSince = Frame;
        foreach (var job in coming) job.Work = Task.Run(() => job.Source.Make(job.Plan, hurries: false));
        return TakeLate();
    }

    /// <summary>Waits briefly for what may be late, or until it is made if it has been late long enough. True if any was made.</summary>
    private static bool TakeLate()
    {
        var late = s_jobs.FindAll(static job => job is { MayBeLate: true, Work: not null });
        var mustWait = !MakesInBackground || Frame - s_lateSince >= MostFramesLate;
        Task.WaitAll([.. late.Select(static job => job.Work!)], mustWait ? Timeout.InfiniteTimeSpan : TimeLeft);
        var madeSome = false;
        for (var i = late.Count - 1; i >= 0; i--)
        {
            if (!late[i].Work!.IsCompleted) continue;
            Take(late[i]);
            madeSome = true;
        }
        return madeSome;
    }

    private static void Take(Job job)
    {
        s_jobs.Remove(job);
        Keep(job.Source, job.Work!.GetAwaiter().GetResult());
    }

    private static void Keep(PictureSource source, Raster raster)
    {
        raster.LastUsed = Frame;
        source.Add(raster);
        s_kept.Add((source, raster));
        Bytes += raster.Bytes;
    }

    /// <summary>
    /// Frees the least recently used rasters, down to the limit. A screen that needs more keeps what it shows, and room for what it
    /// shows in turns: rays that go round have a raster for each step. With too little room each would be made anew in every round.
    /// </summary>
    private static void Shrink()
    {
        var needed = Math.Max(LeastSpareBytes, SpareWindows * WindowBytes);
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
