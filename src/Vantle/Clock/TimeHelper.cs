namespace Vantle;

/// <summary>
/// The game's clock in Unix seconds and dates: the time server's when it has answered, else the device's, moved by the
/// developers' offset. Local readings are wall-clock time: they are never converted again.
/// </summary>
public static partial class TimeHelper
{
    public static readonly DateTime Epoch = DateTime.UnixEpoch;
    private static double s_readAt = -1;
    private static int s_utc, s_local;
    private static DeveloperOffset? s_offset;

    static TimeHelper() => App.Stopped += static () => (s_readAt, s_offset) = (-1, null);

    private sealed class DeveloperOffset
    {
        public readonly RPlayerPrefBool On = new("TimeHelper.Cheat");
        public readonly RPlayerPrefInt Days = new("TimeHelper.DayCheat"), Hours = new("TimeHelper.HourCheat"), Minutes = new("TimeHelper.MinuteCheat");
        public TimeSpan Span => On.Value ? new TimeSpan(Days.Value, Hours.Value, Minutes.Value, 0) : TimeSpan.Zero;
    }

    private static DeveloperOffset Offset => s_offset ??= new();
    public static RPlayerPrefBool Cheat => Offset.On;
    public static RPlayerPrefInt DayCheat => Offset.Days;
    public static RPlayerPrefInt HourCheat => Offset.Hours;
    public static RPlayerPrefInt MinuteCheat => Offset.Minutes;

    /// <summary>Cheap enough for every frame: read anew once a second.</summary>
    public static int GetNowTimestamp(bool utcTime)
    {
        if (s_readAt < 0 || Time.RealNow - s_readAt >= 1)
        {
            s_readAt = Time.RealNow;
            var now = GetServerTimeUtc() ?? Time.UtcNow;
            s_utc = (now + Offset.Span).ToUnixTimestampInt();
            s_local = s_utc + (int)TimeZoneInfo.Local.GetUtcOffset(now).TotalSeconds;
        }
        return utcTime ? s_utc : s_local;
    }

    public static DateTime GetNow(bool utcTime)
    {
        var now = GetServerTimeUtc() ?? Time.UtcNow;
        return (utcTime ? now : now.ToLocalTime()) + Offset.Span;
    }

    /// <summary>None until the time server has answered.</summary>
    public static DateTime? GetServerTimeUtc() => WebRequestHelper.GetServerTimeUtc();

    /// <summary>The next reading is fresh: after a pause, for example.</summary>
    public static void ResetCache() => s_readAt = -1;
}
