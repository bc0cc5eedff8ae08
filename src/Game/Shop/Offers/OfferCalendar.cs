/*
 * Decides whether an offer may start and how long it then runs. A fixed range in condition1
 * overrides everything else. Otherwise Allows wants both the week and the weekday to match, while
 * GetWindow takes its span from the weeks if any are listed, then from the weekdays, and else from
 * now on. The duration can only shorten a span.
 */
namespace LiveOps.Data;

/// <summary>Turns the calendar rules of an offer into its sale window. All times are local timestamps.</summary>
internal static class OfferCalendar
{
    private const int DaysInWeek = 7;

    /// <summary>Whether the offer may start at this time.</summary>
    public static bool Allows(OfferConfig row, int now)
    {
        if (row.condition1.IsSet) return row.condition1.startAt <= now && now < row.condition1.endAt;
        var today = TimeHelper.UnixTimestampToDateTime(now);
        var weeks = row.condition2.weeksOfMonth;
        // Weeks are counted from the 1st, not from a Monday: days 1 to 7 are week 1, day 8 starts
        // week 2, and days 29 to 31 are week 5.
        if (weeks.Length > 0 && !weeks.Contains((today.Day - 1) / DaysInWeek + 1)) return false;
        return row.condition2.daysOfWeek.Length == 0 || row.condition2.DaysOfWeek.Contains(today.DayOfWeek);
    }

    /// <summary>The window of an offer that starts now; an end of 0 is none. Null when the month has no week left for it.</summary>
    public static (int StartAt, int EndAt)? GetWindow(OfferConfig row, int now)
    {
        var duration = row.condition2.duration;
        // Summed as long and capped at int.MaxValue, so a huge duration cannot wrap into the past.
        var latestEnd = duration >= 1 ? int.CreateSaturating((long)now + duration) : 0;
        var today = TimeHelper.UnixTimestampToDateTime(now).Date;

        (int StartAt, int EndAt)? window;
        if (row.condition1.IsSet) window = (row.condition1.startAt, row.condition1.endAt);
        else if (row.condition2.weeksOfMonth.Length > 0) window = GetWeekOfMonth(row.condition2.weeksOfMonth, today);
        else if (row.condition2.DaysOfWeek is { Length: > 0 } days) window = GetDaysOfWeek(days, today);
        else return (now, latestEnd);

        if (window is not var (startAt, endAt)) return null;
        return (startAt, latestEnd > 0 ? Math.Min(endAt, latestEnd) : endAt);
    }

    private static (int, int)? GetWeekOfMonth(int[] weeks, DateTime today)
    {
        // Picks the earliest listed week that has not ended. For weeks 1 and 3 on the 10th that is
        // week 3, days 15 to 21. No match yields 0, which returns null below, as does week 5 in a
        // February of 28 days.
        var week = weeks.Order().FirstOrDefault(listed => listed * DaysInWeek >= today.Day);
        var firstDay = week * DaysInWeek - (DaysInWeek - 1);
        var daysInMonth = DateTime.DaysInMonth(today.Year, today.Month);
        if (week < 1 || firstDay > daysInMonth) return null;
        var lastDay = Math.Min(week * DaysInWeek, daysInMonth);
        return WholeDays(today.AddDays(firstDay - today.Day), today.AddDays(lastDay - today.Day));
    }

    private static (int, int) GetDaysOfWeek(DayOfWeek[] days, DateTime today)
    {
        var first = NextOccurrence(days.MinBy(DaysSinceMonday), today);
        var last = NextOccurrence(days.MaxBy(DaysSinceMonday), today);
        // If the first day has already passed this week, its next occurrence lies after the last
        // one. For Saturday and Sunday, seen on a Sunday, it steps back from next Saturday to
        // yesterday.
        return WholeDays(first > last ? first.AddDays(-DaysInWeek) : first, last);
    }

    private static int DaysSinceMonday(DayOfWeek day) => TimeHelper.DayInWeek(day);

    private static DateTime NextOccurrence(DayOfWeek day, DateTime today) => today.AddDays(TimeHelper.DayInWeek(day, today.DayOfWeek));

    /// <summary>
    /// Ends on the last second of the last day, 23:59:59.
    /// </summary>
    private static (int, int) WholeDays(DateTime first, DateTime last) =>
        (first.ToUnixTimestampInt(), last.AddDays(1).ToUnixTimestampInt() - 1);
}
