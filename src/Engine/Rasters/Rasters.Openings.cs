namespace Engine;

// A screen that opens asks for dozens of rasters at once. Its first frames wait only briefly, and do without the ones that take longer.
// An object that is on the screen already is always waited for, or it would blink. One that fades in is never missed in its first frames.
internal static partial class Rasters
{
    /// <summary>So many new rasters at once mean that a screen is opening.</summary>
    private const int Crowd = 3;
    private const int MostFramesLate = 2;
    private static readonly TimeSpan s_patience = TimeSpan.FromMilliseconds(3);
    private static readonly List<(PictureSource Source, RasterPlan Plan, bool IsFaint)> s_coming = [];
    private static readonly List<(PictureSource Source, Task<Raster> Work)> s_late = [];
    private static int s_lateSince;

    /// <summary>How much longer the present frame may spend on rasters that it can do without.</summary>
    public static TimeSpan TimeLeft => s_patience - App.SpentOnFrame is { Ticks: > 0 } left ? left : TimeSpan.Zero;

    private static void WantSoon(Transform? asker, PictureSource source, RasterPlan plan)
    {
        if (asker is not { Seen.IsComing: true })
        {
            WantNow(asker, source, plan);
            return;
        }
        if (IsLate(source)) return;
        var isFaint = asker.Seen.IsFaint;
        var known = s_coming.FindIndex(coming => coming.Source == source && coming.Plan == plan);
        if (known < 0) s_coming.Add((source, plan, isFaint));
        else if (!isFaint) s_coming[known] = (source, plan, false); // another thing shows the same picture clearly
    }

    private static bool IsLate(PictureSource source) => s_late.Exists(late => late.Source == source);

    private static void WaitForComing()
    {
        foreach (var (source, plan, isFaint) in s_coming)
            if (!isFaint) WantNow(null, source, plan);
        s_coming.RemoveAll(static coming => !coming.IsFaint);
    }

    /// <summary>True if some were made at once.</summary>
    private static bool StartComing()
    {
        if (s_late.Count == 0) s_lateSince = Frame;
        foreach (var (source, plan, _) in s_coming)
            if (!source.Has(plan)) s_late.Add((source, Task.Run(() => source.Make(plan, hurries: false))));
        s_coming.Clear();
        return TakeLate();
    }

    /// <summary>True if any had been made.</summary>
    private static bool TakeLate()
    {
        var mustWait = !MakesInBackground || Frame - s_lateSince >= MostFramesLate;
        Task.WaitAll([.. s_late.Select(static late => late.Work)], mustWait ? Timeout.InfiniteTimeSpan : TimeLeft);
        var waiting = s_late.Count;
        for (var i = s_late.Count - 1; i >= 0; i--)
        {
            var (source, work) = s_late[i];
            if (!work.IsCompleted) continue;
            s_late.RemoveAt(i);
            Keep(source, work.GetAwaiter().GetResult());
        }
        return s_late.Count < waiting;
    }
}
