namespace Vantle;

/// <summary>
/// The game's clock in Unix seconds and dates: the time server's when it has answered, else the device's, moved by the
/// developers' offset. Local readings are wall-clock time: they are never converted again.
/// </summary>
public static partial class TimeHelper
{
    public static readonly DateTime Epoch = DateTime.UnixEpoch;
    /// <summary>
    /// Saved times are 32-bit seconds, which end in January 2038, and some lie a year ahead. For a clock beyond this date the time stands
    /// still.
    /// </summary>
    private static readonly DateTime s_lastDate = new(2036, 12, 1, 0, 0, 0, DateTimeKind.Utc);
    private static readonly PerRun<double> m_LastRefreshTime = new(() => -1);
    private static int m_CachedTimestampUtc;
    private static int m_CachedTimestampLocal;
    private static readonly PerRun<DeveloperOffset?> m_Offset = new();

    private sealed class DeveloperOffset
    {
        public readonly RPlayerPrefBool On = new("TimeHelper.Cheat");
        public readonly RPlayerPrefInt Days = new("TimeHelper.DayCheat"), Hours = new("TimeHelper.HourCheat"),
            Minutes = new("TimeHelper.MinuteCheat");
        public TimeSpan Span => On.Value ? new TimeSpan(Days.Value, Hours.Value, Minutes.Value, 0) : TimeSpan.Zero;
    }

    private static DateTime ClockUtc =>
        (GetServerTimeUtc() ?? Time.UtcNow) is var now && now < s_lastDate ? now : s_lastDate;
    private static DeveloperOffset Offset => m_Offset.Value ??= new();
    public static RPlayerPrefBool Cheat => Offset.On;
    public static RPlayerPrefInt DayCheat => Offset.Days;
    public static RPlayerPrefInt HourCheat => Offset.Hours;
    public static RPlayerPrefInt MinuteCheat => Offset.Minutes;

    /// <summary>The current Unix seconds. Cached for a second, so it is cheap in every frame.</summary>
    public static int GetNowTimestamp(bool utcTime)
    {
        if (m_LastRefreshTime.Value < 0 || Time.RealNow - m_LastRefreshTime.Value >= 1)
        {
            m_LastRefreshTime.Value = Time.RealNow;
            var now = ClockUtc;
            m_CachedTimestampUtc = (now + Offset.Span).ToUnixTimestampInt();
            m_CachedTimestampLocal = m_CachedTimestampUtc + (int)TimeZoneInfo.Local.GetUtcOffset(now).TotalSeconds;
        }
        return utcTime ? m_CachedTimestampUtc : m_CachedTimestampLocal;
    }

    /// <summary>
    /// The seconds that really pass until the wall clock shows this local timestamp: across a change of summer time that is an hour
    /// more or less than the difference of the two readings. Not positive once the clock has shown it.
    /// </summary>
    public static int GetSecondsTillLocal(int localTimestamp)
    {
        var left = localTimestamp - GetNowTimestamp(utcTime: false);
        if (left <= 0) return left;
        var offsetNow = m_CachedTimestampLocal - m_CachedTimestampUtc;
        var shift = OffsetIn(left) - offsetNow;

        // A reading that the clock skips is passed at the change itself.
        return OffsetIn(left - shift) == offsetNow ? left : left - shift;

        static int OffsetIn(double seconds) =>
            (int)TimeZoneInfo.Local.GetUtcOffset(Epoch.AddSeconds(m_CachedTimestampUtc + seconds) - Offset.Span).TotalSeconds;
    }

    public static DateTime GetNow(bool utcTime)
    {
        var now = ClockUtc;
        return (utcTime ? now : now.ToLocalTime()) + Offset.Span;
    }

    /// <summary>Null until the time server has answered.</summary>
    public static DateTime? GetServerTimeUtc() => WebRequestHelper.GetServerTimeUtc();

    /// <summary>Drops the cached time, for example after a pause.</summary>
    public static void ResetCache() => m_LastRefreshTime.Value = -1;
}
