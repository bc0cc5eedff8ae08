namespace Vantle.Data.JObject;

/// <summary>Counts days, sessions and playing time, by the player's own calendar, and notices when a new day begins.</summary>
public sealed class SessionModel : JObjectModel<SessionData>, ISessionModel
{
    // The day that was counted last. The last activity cannot tell it: a save just after midnight would swallow the new day.
    private DateTime m_today;
    private bool m_paused;
    private DateTime Midnight => m_today.AddDays(1);
    // Asks the clock instead of counting frames, because midnight also comes at time scale 0.
    private bool IsPastMidnight => TimeHelper.GetNowTimestamp(false) >= Midnight.ToUnixTimestampInt();

    /// <summary>Seconds until the player's next midnight.</summary>
    public float secondsTillNextDay => (float)Math.Max(0, (Midnight - TimeHelper.GetNow(false)).TotalSeconds);

    /// <summary>Seconds until the player's next Monday begins.</summary>
    public float secondsTillNextWeek => (float)TimeHelper.GetSecondsTillDayOfWeek(DayOfWeek.Monday, TimeHelper.GetNow(false));

    public int Days => data.days;
    public int DaysStreak => data.daysStreak;
    public float ActiveTime => data.activeTime;
    public int LastActive => data.lastActive;
    public int SessionsTotal => data.SessionsTotal;
    public int SessionsDaily => data.SessionsDaily;
    public int SessionsWeekly => data.SessionsWeekly;
    public int SessionsMonthly => data.SessionsMonthly;

    /// <summary>A start of the program is a new session.</summary>
    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds)
    {
        if (data.firstActive == 0) data.firstActive = utcNowTimestamp;
        m_today = TimeHelper.UnixTimestampToDateTime(data.lastActive).ToLocalTime().Date;
        if (TurnCalendar(first: 0)) CountDay(first: 0);
        for (var i = 0; i < data.sessions.Length; i++) data.sessions[i]++;
    }

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds)
    {
        m_paused = pause;
        if (pause) data.lastActive = utcNowTimestamp;
        else CheckNewDay();
    }

    public override void OnUpdate(float deltaTime)
    {
        data.activeTime += deltaTime;
        if (IsPastMidnight) CheckNewDay();
    }

    public override void OnPreSave(int utcNowTimestamp)
    {
        // A minimised window may be closed: the time since the pause must then reach the next start as an absence.
        if (!m_paused)
        {
            if (IsPastMidnight) CheckNewDay(); // or the next start would take this day for counted
            data.lastActive = utcNowTimestamp;
        }
        data.updateVersion = $"{Application.Version}.{RUtil.GetVersionCode()}";
        if (data.installVersion.Length == 0) data.installVersion = data.updateVersion;
    }

    /// <summary>Seconds since the player was last seen; 0 at the first start and when the clock went back.</summary>
    public int GetOfflineSeconds() => data.lastActive < 1 ? 0 : Math.Max(0, TimeHelper.GetNowTimestamp(true) - data.lastActive);

    public void AddOneDay()
    {
        CountDay(first: 1);
        DispatchEvent(new NewDayStartedEvent());
    }

    private void CheckNewDay()
    {
        if (TurnCalendar(first: 1)) AddOneDay();
        data.lastActive = TimeHelper.GetNowTimestamp(true);
    }

    private void CountDay(int first)
    {
        data.days++;
        data.daysStreak++;
        data.SessionsDaily = first;
    }

    /// <summary>
    /// Resets the counters of the day, week and month that have ended, with or without counting this session. True if the day is new.
    /// </summary>
    private bool TurnCalendar(int first)
    {
        var last = m_today;
        var now = TimeHelper.GetNow(false).Date;
        m_today = now;
        if ((now - last).Days > 1) data.daysStreak = 0;
        if (last.Year != now.Year || TimeHelper.GetCurrentWeekNumber(last) != TimeHelper.GetCurrentWeekNumber(now))
            data.SessionsWeekly = first;
        if (last.Year != now.Year || last.Month != now.Month) data.SessionsMonthly = first;
        return last != now;
    }
}
