namespace Engine;

/// <summary>
/// Collects garbage in quiet frames. The runtime collects when its room is used up, which is mostly in the very frame that builds a
/// screen.
/// </summary>
internal static class SpareTime
{
    private const long WorthCollecting = 1 << 20, QuietBytes = 32 << 10;
    private const double QuietMilliseconds = 7;
    private static long s_atLastFrame, s_atLastCollection;

    /// <summary>Call it when a frame has been drawn, before anything waits for the screen.</summary>
    public static void Use()
    {
        var allocated = GC.GetTotalAllocatedBytes();
        var isQuiet = allocated - s_atLastFrame < QuietBytes && App.SpentOnFrame.TotalMilliseconds < QuietMilliseconds;
        s_atLastFrame = allocated;
        if (!isQuiet || allocated - s_atLastCollection < WorthCollecting) return;
        s_atLastCollection = allocated;
        GC.Collect(0);
    }
}
