namespace Engine;

/// <summary>
/// The three clocks. Scaled time stands still at <see cref="Scale"/> 0, unscaled time runs on, and real time
/// also runs while the application is paused.
/// </summary>
public static class Time
{
    private const float LongestFrame = 1 / 3f;
    private static float s_scale = 1;
    private static double s_now, s_unscaledNow, s_realOffset = -BootClock.Seconds;

    /// <summary>Scaled seconds since start, and the length of this frame.</summary>
    public static double Now => s_now;
    public static float Delta { get; private set; }

    public static double UnscaledNow => s_unscaledNow;
    public static float UnscaledDelta { get; private set; }

    /// <summary>Seconds since start, pauses and the machine's sleep included.</summary>
    public static double RealNow => Manual ? s_realOffset : BootClock.Seconds + s_realOffset;

    /// <summary>The same clock from the start of the machine: it also runs while the game is closed.</summary>
    public static double SinceBoot => Manual ? s_realOffset : BootClock.Seconds;

    /// <summary>The device's clock. In a headless app it starts at the host's date and follows the frames.</summary>
    public static DateTime UtcNow => Manual ? s_start.AddSeconds(RealNow) : DateTime.UtcNow;
    private static DateTime s_start;

    /// <summary>
    /// Makes the next local time ask the system for its zone, which the runtime does only once. Tests may put another zone in its place.
    /// </summary>
    public static Action ForgetZone { get; set; } = TimeZoneInfo.ClearCachedData;

    public static int FrameNumber { get; private set; }

    /// <summary>Speed of scaled time, 0 to 8.</summary>
    public static float Scale
    {
        get => s_scale;
        set => s_scale = Math.Clamp(value, 0, 8);
    }

    /// <summary>True when a caller moves the clock (headless): real time then follows the frames.</summary>
    internal static bool Manual { get; private set; }

    internal static void Reset(DateTime? start)
    {
        var manual = Manual = start != null;
        s_start = DateTime.SpecifyKind(start ?? default, DateTimeKind.Utc);
        s_now = s_unscaledNow = 0;
        s_realOffset = manual ? 0 : -BootClock.Seconds;
        Delta = 0;
        UnscaledDelta = 0;
        FrameNumber = 0;
        s_scale = 1;
    }

    internal static void Advance(float seconds)
    {
        if (Manual) s_realOffset += seconds;
        seconds = Math.Clamp(seconds, 0, LongestFrame);
        FrameNumber++;
        UnscaledDelta = seconds;
        Delta = seconds * s_scale;
        s_unscaledNow += UnscaledDelta;
        s_now += Delta;
    }

    /// <summary>Advances real time and the date, but not game time.</summary>
    internal static void SkipReal(double seconds)
    {
        if (Manual) s_realOffset += seconds;
    }

    /// <summary>Sets the device's clock, and nothing else.</summary>
    internal static void TurnClock(double seconds) => s_start = s_start.AddSeconds(seconds);
}
