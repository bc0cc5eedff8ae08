using System.Globalization;

namespace Vantle;

public static partial class TimeHelper
{
    public static DateTime UnixTimestampToDateTime(double unixTimestamp) => Epoch.AddSeconds(unixTimestamp);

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
}
