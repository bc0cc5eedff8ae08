/*
 * Turns a count of seconds into countdown text. The overload with an hour limit does the
 * formatting and also returns the warning flag. The other overload settles a few auto cases
 * itself, then calls the first with a limit of 0 and keeps only the text. Durations of zero or
 * less get a fixed text per layout.
 */
namespace Runtime.Utilities;

/// <summary>Countdown texts, and whether the time is running out.</summary>
public static class TimeUtility
{
    /// <summary>The warning is true for a duration of zero, and in most layouts from <paramref name="hoursWarning"/> down.</summary>
    public static (string Text, bool Warning) FormatTimeDuration(long duration, TimeFormatType formatType, int hoursWarning)
    {
        if (!Enum.IsDefined(formatType)) return ($"{duration}", false);
        if (duration <= 0) return (Zero(formatType), true);
        var d = TimeSpan.FromSeconds(duration);
        // The limit itself counts: with 1 hour, 3600 warns and 3601 does not. The long factor
        // keeps a large limit from overflowing int.
        var soon = duration <= hoursWarning * 3600L;
        // Hours are total, not wrapped at a day: 90000 gives 25:00:00.
        var clock = $"{duration / 3600:00}:{d:mm\\:ss}";
        var dated = $"{d.Days}d {d:hh\\:mm\\:ss}";
        // The guarded arm must stay above the plain auto arms, which then see only durations from
        // 86400 up. Only Short reaches the last arm, since undefined values have already returned.
        return formatType switch
        {
            TimeFormatType.AutoDetectNoWarning => (d.Days == 0 ? clock : dated, false),
            TimeFormatType.AutoDetect or TimeFormatType.AutoDetectHideLongDays when d.Days == 0 => (clock, soon),
            TimeFormatType.AutoDetect => (dated, false),
            TimeFormatType.AutoDetectHideLongDays => ($"{d.Days}d {d:hh}h", false),
            TimeFormatType.Hhmmss => (clock, soon),
            TimeFormatType.Ddhhmmss => (dated, soon),
            TimeFormatType.Mmss => ($"{d:mm\\:ss}", soon),
            TimeFormatType.DdHh => ($"{d.Days}d {d:hh}h", soon),
            _ => (Short(duration), false),
        };
    }

    /// <summary>The text alone. <c>AutoDetect</c> also leaves out hours that are 0; the other auto layouts give plain seconds.</summary>
    public static string FormatTimeDuration(long duration, TimeFormatType formatType) => formatType switch
    {
        TimeFormatType.AutoDetectHideLongDays or TimeFormatType.AutoDetectNoWarning => $"{duration}",
        TimeFormatType.AutoDetect when duration <= 0 => "0d:00",
        TimeFormatType.AutoDetect when duration < 3600 => FormatTimeDuration(duration, TimeFormatType.Mmss),
        _ => FormatTimeDuration(duration, formatType, hoursWarning: 0).Text,
    };

    private static string Zero(TimeFormatType formatType) => formatType switch
    {
        TimeFormatType.Hhmmss => "00:00:00",
        TimeFormatType.Short => "0m 0s",
        TimeFormatType.Mmss => "00:00",
        TimeFormatType.DdHh => "0d 0h",
        _ => "0d:00:00:00",
    };

    /// <summary>
    /// 45 gives 45s, 120 gives 2m.
    /// </summary>
    private static string Short(long duration) => Math.DivRem(duration, 60) switch
    {
        (0, var seconds) => $"{seconds}s",
        (var minutes, 0) => $"{minutes}m",
        var (minutes, seconds) => $"{minutes}m {seconds}s",
    };
}
