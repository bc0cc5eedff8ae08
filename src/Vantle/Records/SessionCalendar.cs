namespace Vantle.Data.JObject;

/// <summary>Follows the player's own calendar, and turns the counters of a session record when a day, week or month ends.</summary>
public sealed class SessionCalendar
{
    /// <summary>A clock that goes back by so much at most was a little fast. One that goes back further had shown a wrong date.</summary>
    private const int DaysOfCorrection = 1;

    // The day that was counted last. The last activity cannot tell it: a save just after midnight would swallow the new day.
    private DateTime _today;
    private DateTime Midnight => Date.AddDays(1);

    /// <summary>The date at the last <see cref="Turn"/>: a day before the counted one if the clock has gone back over midnight.</summary>
    public DateTime Date { get; private set; }

    /// <summary>
    /// Midnight has passed, or the clock has gone back over one. Asks the clock instead of counting frames, because midnight also comes at
    /// time scale 0.
    /// </summary>
    public bool IsAnotherDay =>
        TimeHelper.GetNowTimestamp(false) is var now && (now < Date.ToUnixTimestampInt() || now >= Midnight.ToUnixTimestampInt());

    public float SecondsTillNextDay => Math.Max(0, TimeHelper.GetSecondsTillLocal(Midnight.ToUnixTimestampInt()));

    /// <summary>Counts a new session, and its day if that is new. True if it is.</summary>
    public bool StartSession(SessionData data, int utcNowTimestamp, bool keepStreak = false)
    {
        if (data.firstActive == 0) data.firstActive = utcNowTimestamp;
        _today = data.countedDay > 0
            ? TimeHelper.UnixTimestampToDateTime(data.countedDay)
            : TimeHelper.UnixTimestampToDateTime(data.lastActive).ToLocalTime().Date;
        var isNewDay = Turn(data, first: 0, keepStreak);
        if (isNewDay) CountDay(data, first: 0);
        for (var i = 0; i < data.sessions.Length; i++) data.sessions[i]++;
        return isNewDay;
    }

    /// <summary>
    /// Sets the counters of a week and a month that have ended to <paramref name="first"/>. True if the day is new. A day counts once:
    /// never when the clock goes back.
    /// </summary>
    public bool Turn(SessionData data, int first, bool keepStreak = false)
    {
        var last = _today;
        var now = TimeHelper.GetNow(false).Date;
        Date = now;
        if (now < last && now >= last.AddDays(-DaysOfCorrection)) return false;
        _today = now;
        data.countedDay = now.ToUnixTimestampInt();
        if ((now - last).Days > 1 && !keepStreak) data.daysStreak = 0;
        if (last.Year != now.Year || TimeHelper.GetCurrentWeekNumber(last) != TimeHelper.GetCurrentWeekNumber(now))
            data.SessionsWeekly = first;
        if (last.Year != now.Year || last.Month != now.Month) data.SessionsMonthly = first;
        return now > last;
    }

    public static void CountDay(SessionData data, int first)
    {
        data.days++;
        data.daysStreak++;
        data.SessionsDaily = first;
    }
}
