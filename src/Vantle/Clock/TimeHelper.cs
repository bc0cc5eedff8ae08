using System.Globalization;

namespace Vantle;

/// <summary>
/// The game's clock in Unix seconds and dates: the time server's when it has answered, else the device's, moved by the
/// developers' offset. Local readings are wall-clock time: they are never converted again.
/// </summary>
public static class TimeHelper
{
    private const double SecondsInAZone = 60;
    public static readonly DateTime Epoch = DateTime.UnixEpoch;
    /// <summary>
    /// Saved times are 32-bit seconds, which end in January 2038, and some lie a year ahead. For a clock beyond this date the time stands
    /// still.
    /// </summary>
    private static readonly DateTime s_lastDate = new(2036, 12, 1, 0, 0, 0, DateTimeKind.Utc);
    private static readonly PerRun<double> m_LastRefreshTime = new(() => -1);
    private static readonly PerRun<double> s_zoneKnownSince = new(() => 0);
    private static readonly PerRun<int> m_CachedTimestampUtc = new();
    private static readonly PerRun<int> m_CachedTimestampLocal = new();
    private static readonly PerRun<DeveloperOffset?> m_Offset = new();

    private sealed class DeveloperOffset
    {
        public readonly RPlayerPrefBool On = new("TimeHelper.Cheat");
        public readonly RPlayerPrefInt Days = new("TimeHelper.DayCheat"), Hours = new("TimeHelper.HourCheat"),
            Minutes = new("TimeHelper.MinuteCheat");
        public TimeSpan Span => On.Value ? new TimeSpan(Days.Value, Hours.Value, Minutes.Value, 0) : TimeSpan.Zero;
    }

    /// <summary>
    /// The runtime asks for the device's zone only once. Players travel with the game open, and some systems learn the new zone a while
    /// after they wake.
    /// </summary>
    private static TimeZoneInfo Zone
    {
        get
        {
            if (Time.RealNow - s_zoneKnownSince.Value >= SecondsInAZone)
            {
                s_zoneKnownSince.Value = Time.RealNow;
                Time.ForgetZone();
            }
            return TimeZoneInfo.Local;
        }
    }

    private static DateTime ClockUtc =>
        (GetServerTimeUtc() ?? Time.UtcNow) is var now && now < s_lastDate ? now : s_lastDate;
    private static DeveloperOffset Offset => m_Offset.Value ??= new();
    public static RPlayerPrefBool Cheat => Offset.On;
    public static RPlayerPrefInt DayCheat => Offset.Days;
    public static RPlayerPrefInt HourCheat => Offset.Hours;
    public static RPlayerPrefInt MinuteCheat => Offset.Minutes;

    /// <summary>The current Unix seconds. Cached until the next one begins, so it is cheap in every frame.</summary>
    public static int GetNowTimestamp(bool utcTime)
    {
        if (m_LastRefreshTime.Value < 0 || Time.RealNow - m_LastRefreshTime.Value >= 1)
        {
            var now = ClockUtc;
            // As if the second had been asked for when it began, and a little earlier, for the two clocks do not run quite alike.
            m_LastRefreshTime.Value = Time.RealNow - now.TimeOfDay.TotalSeconds % 1 - .001;
            m_CachedTimestampUtc.Value = (now + Offset.Span).ToUnixTimestampInt();
            m_CachedTimestampLocal.Value = m_CachedTimestampUtc.Value + (int)Zone.GetUtcOffset(now).TotalSeconds;
        }
        return utcTime ? m_CachedTimestampUtc.Value : m_CachedTimestampLocal.Value;
    }

    /// <summary>
    /// The seconds that really pass until the wall clock shows this local timestamp: across a change of summer time that is an hour
    /// more or less than the difference of the two readings. Not positive once the clock has shown it.
    /// </summary>
    public static int GetSecondsTillLocal(int localTimestamp)
    {
        var left = localTimestamp - GetNowTimestamp(utcTime: false);
        if (left <= 0) return left;
        var offsetNow = m_CachedTimestampLocal.Value - m_CachedTimestampUtc.Value;
        var shift = OffsetIn(left) - offsetNow;
        if (shift == 0 || OffsetIn(left - shift) != offsetNow) return left - shift;

        // A reading that the clock skips is passed at the change itself.
        for (var before = left - shift; left - before > 1;)
        {
            var middle = (before + left) / 2;
            if (OffsetIn(middle) == offsetNow) before = middle;
            else left = middle;
        }
        return left;

        static int OffsetIn(double seconds) =>
            (int)TimeZoneInfo.Local.GetUtcOffset(Epoch.AddSeconds(m_CachedTimestampUtc.Value + seconds) - Offset.Span).TotalSeconds;
    }

    public static DateTime GetNow(bool utcTime)
    {
        var now = ClockUtc;
        return (utcTime ? now : TimeZoneInfo.ConvertTimeFromUtc(now, Zone)) + Offset.Span;
    }

    /// <summary>Null until the time server has answered.</summary>
    public static DateTime? GetServerTimeUtc() => WebRequestHelper.GetServerTimeUtc();

    /// <summary>Drops the cached time and the zone, for example after a pause.</summary>
    public static void ResetCache()
    {
        m_LastRefreshTime.Value = -1;
        s_zoneKnownSince.Value = double.NegativeInfinity;
    }

    /// <summary>To the millisecond.</summary>
    public static DateTime UnixTimestampToDateTime(double unixTimestamp) =>
        Epoch.AddMilliseconds(Math.Round(unixTimestamp * 1000, MidpointRounding.AwayFromZero));

    /// <summary>Whole seconds from 1970 to what this date's clock shows, in whatever zone.</summary>
    public static int DateTimeToUnixTimestampInt(DateTime value) => int.CreateSaturating(DateTimeToUnixTimestamp(value));

    /// <summary>Seconds until this full hour today, or tomorrow if it has passed.</summary>
    public static double GetSecondsTillTargetHour(DateTime pFrom, int targetHour)
    {
        if (targetHour is < 0 or > 23) throw new ArgumentException("Hour must be between 0 and 23.");
        var target = pFrom.Date.AddHours(targetHour);
        return ((pFrom < target ? target : target.AddDays(1)) - pFrom).TotalSeconds;
    }

    /// <summary>Midnight at the start of the next such day; never today.</summary>
    public static DateTime GetStartTimeOfNextWeekDay(DateTime pDate, DayOfWeek pDay) =>
        DateTime.SpecifyKind(pDate.Date.AddDays((pDay - pDate.DayOfWeek + 6) % 7 + 1), DateTimeKind.Unspecified);

    public static double GetSecondsTillDayOfWeek(DayOfWeek pDayOfWeek, DateTime pNow) =>
        (GetStartTimeOfNextWeekDay(pNow, pDayOfWeek) - pNow).TotalSeconds;

    /// <summary>How many days of the week lie before this one: 0 to 6.</summary>
    public static int DayInWeek(DayOfWeek day, DayOfWeek firstDay = DayOfWeek.Monday) => (day - firstDay + 7) % 7;

    /// <summary>Midnight at the start of the week that this date lies in.</summary>
    public static DateTime GetStartOfWeek(DateTime date, DayOfWeek firstDay = DayOfWeek.Monday) =>
        date.Date.AddDays(-DayInWeek(date.DayOfWeek, firstDay));

    public static bool IsToday(int localTimestamp) => UnixTimestampToDateTime(localTimestamp).Date == GetNow(utcTime: false).Date;

    /// <summary>Seconds until the midnight that ends the next such day, which may be today.</summary>
    public static double GetSecondsTillEndDayOfWeek(DayOfWeek pDayOfWeek, DateTime pNow) =>
        GetSecondsTillDayOfWeek((DayOfWeek)(((int)pDayOfWeek + 1) % 7), pNow);

    /// <summary>The number of whole intervals in a time, and the remainder. A time of 0 has a whole interval as its remainder.</summary>
    public static int CalcStepsPassed(int pTotalSeconds, int pIntervalSeconds, out int pModSeconds)
    {
        pModSeconds = pIntervalSeconds;
        if (pTotalSeconds < 1 || pIntervalSeconds < 1) return 0;
        (var steps, pModSeconds) = Math.DivRem(pTotalSeconds, pIntervalSeconds);
        return steps;
    }

    /// <summary>Seconds of a span that fall on these days within these hours.</summary>
    public static int CalcSecondsPassed(DateTime fromDate, DateTime toDate, IReadOnlyCollection<DayOfWeek> includeDays,
        IReadOnlyCollection<int> includeHours)
    {
        var total = TimeSpan.Zero;
        for (var at = fromDate; at < toDate;)
        {
            var next = at.Date.AddHours(at.Hour + 1);
            if (next > toDate) next = toDate;
            if (includeDays.Contains(at.DayOfWeek) && includeHours.Contains(at.Hour)) total += next - at;
            at = next;
        }
        return (int)total.TotalSeconds;
    }

    /// <summary>Weeks begin on Monday; the first one has at least four days in the year.</summary>
    public static int GetCurrentWeekNumber(DateTime date) =>
        CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(date, CalendarWeekRule.FirstFourDayWeek, DayOfWeek.Monday);

    /// <summary>Two to seven different days.</summary>
    public static List<DayOfWeek> GetRandomDayOfWeeks()
    {
        var count = Dice.Range(2, 8);
        return Shuffled([DayOfWeek.Monday, DayOfWeek.Tuesday, DayOfWeek.Wednesday, DayOfWeek.Thursday,
            DayOfWeek.Friday, DayOfWeek.Saturday, DayOfWeek.Sunday], count);
    }

    public static List<int> GetRandomHours(int pCount) => Shuffled([.. Enumerable.Range(0, 24)], pCount);

    private static List<T> Shuffled<T>(List<T> all, int count)
    {
        for (var i = all.Count - 1; i > 0; i--)
        {
            var k = Dice.Range(0, i + 1);
            (all[i], all[k]) = (all[k], all[i]);
        }
        return all[..count];
    }

    // Ends of days and months, and dates as text.

    public static long DateTimeToUnixTimestamp(DateTime value) => (value.Ticks - Epoch.Ticks) / TimeSpan.TicksPerSecond;

    public static double GetSecondsTillMidNight(DateTime pFrom) => (pFrom.Date.AddDays(1) - pFrom).TotalSeconds;
    public static double GetSecondsTillMidNightUtc() => GetSecondsTillMidNight(GetServerTimeUtc() ?? Time.UtcNow);
    public static DateTime GetEndTimeOfNextWeekDay(DateTime pDate, DayOfWeek pDay) => GetStartTimeOfNextWeekDay(pDate, pDay).AddDays(1);
    public static DateTime GetStartTimeOfMonth(DateTime pDate) => new(pDate.Year, pDate.Month, 1);
    public static DateTime GetEndTimeOfMonth(DateTime pDate) => GetStartTimeOfMonth(pDate).AddMonths(1).AddMilliseconds(-1);

    /// <summary>Tries the current culture, then the invariant one. A text that is neither empty nor a date is logged.</summary>
    public static bool TryParse(string? pTimeString, out DateTime pOutput, DateTime pFallback)
    {
        if (DateTime.TryParse(pTimeString, out pOutput)) return true;
        if (DateTime.TryParse(pTimeString, CultureInfo.InvariantCulture, out pOutput)) return true;
        if (!string.IsNullOrEmpty(pTimeString)) Debug.LogError("String was not recognized as a valid DateTime " + pTimeString);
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

    /// <summary>
    /// Formats as "1d 2h": the largest units that are not zero, at most so many. Days are always written. Empty when the time is over.
    /// </summary>
    public static string FormatDHMs(double seconds, int pMaxSplits = 2)
    {
        if (seconds <= 0) return "";
        var left = TimeSpan.FromMilliseconds(Math.Round(seconds * 1000));
        ReadOnlySpan<(int Value, char Unit)> units = [(left.Days, 'd'), (left.Hours, 'h'), (left.Minutes, 'm'), (left.Seconds, 's')];
        while (units is [(0, _), ..]) units = units[1..];
        while (units is [.., (0, _)]) units = units[..^1];

        var text = "";
        var most = Math.Max(pMaxSplits, left.Days > 0 ? 1 : 0);
        foreach (var (value, unit) in units[..Math.Min(units.Length, most)])
            text += text.Length == 0 ? $"{value}{unit}" : $" {value}{unit}";
        return text;
    }

    /// <summary>A clock: "1:05" or "1:02:05" with 3 parts, "1:05" or "26:02" hours with 2, "1d2:02:05" with 4.</summary>
    public static string FormatHhMmSs(double seconds, int pMaxSplits = 3)
    {
        var t = (long)seconds;
        var hours = t / 3600;
        var minutes = t / 60 % 60;
        var rest = t % 60;
        return pMaxSplits switch
        {
            >= 4 => $"{t / 86400}d{hours % 24}:{minutes:D2}:{rest:D2}",
            <= 1 => seconds.ToString(),
            _ when t < 3600 => $"{minutes}:{rest:D2}",
            3 => $"{hours}:{minutes:D2}:{rest:D2}",
            _ => $"{hours}:{minutes:D2}",
        };
    }
}
