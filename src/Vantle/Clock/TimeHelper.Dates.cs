/*
 * Works out day and month boundaries from the date passed in, without converting its zone, and
 * turns dates into Unix seconds or text and back. Only GetSecondsTillMidNightUtc and LogCulture
 * read a clock themselves.
 */
using System.Globalization;

namespace Vantle;

// Ends of days and months, and dates as text.
public static partial class TimeHelper
{
    /// <summary>
    /// Integer division drops the fraction towards zero, so half a second before 1970 also gives 0.
    /// </summary>
    public static long DateTimeToUnixTimestamp(DateTime value) => (value.Ticks - Epoch.Ticks) / TimeSpan.TicksPerSecond;

    /// <summary>
    /// At midnight exactly this is a full day, 86400, not 0.
    /// </summary>
    public static double GetSecondsTillMidNight(DateTime pFrom) => (pFrom.Date.AddDays(1) - pFrom).TotalSeconds;
    /// <summary>
    /// Reads the time directly, so the developers' offset does not move it.
    /// </summary>
    public static double GetSecondsTillMidNightUtc() => GetSecondsTillMidNight(GetServerTimeUtc() ?? Time.UtcNow);
    /// <summary>
    /// Exclusive end: asked for Monday on a Monday, it gives the Tuesday midnight 8 days after
    /// today's.
    /// </summary>
    public static DateTime GetEndTimeOfNextWeekDay(DateTime pDate, DayOfWeek pDay) => GetStartTimeOfNextWeekDay(pDate, pDay).AddDays(1);
    public static DateTime GetStartTimeOfMonth(DateTime pDate) => new(pDate.Year, pDate.Month, 1);
    /// <summary>
    /// Inclusive end, the month's last millisecond, 23:59:59.999.
    /// </summary>
    public static DateTime GetEndTimeOfMonth(DateTime pDate) => GetStartTimeOfMonth(pDate).AddMonths(1).AddMilliseconds(-1);

    /// <summary>Tries the current culture, then the invariant one. A text that is neither empty nor a date is logged.</summary>
    public static bool TryParse(string? pTimeString, out DateTime pOutput, DateTime pFallback)
    {
        if (DateTime.TryParse(pTimeString, out pOutput)) return true;
        if (DateTime.TryParse(pTimeString, CultureInfo.InvariantCulture, out pOutput)) return true;
        if (!string.IsNullOrEmpty(pTimeString)) Debug.LogError("String was not recognized as a valid DateTime " + pTimeString);
        // Must follow both attempts, since a failed DateTime.TryParse overwrites pOutput with the
        // default date.
        pOutput = pFallback;
        return false;
    }

    public static void LogCulture()
    {
        var now = Time.UtcNow.ToLocalTime();
        var format = CultureInfo.CurrentCulture.DateTimeFormat;
        Debug.Log($"[{CultureInfo.CurrentCulture.Name}]\n Now: \t {now}"
            + Line("ShortDatePattern", format.ShortDatePattern)
            + Line("LongTimePattern", format.LongTimePattern)
            + Line("ShortTimePattern", format.ShortTimePattern)
            + Line("SortableDateTimePattern", format.SortableDateTimePattern)
            + Line("UniversalSortableDateTimePattern", format.UniversalSortableDateTimePattern));

        string Line(string label, string pattern) => $"\n {label}: \t {pattern} \t {now.ToString(pattern)}";
    }
}
