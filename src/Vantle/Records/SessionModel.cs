namespace Vantle.Data.JObject;

/// <summary>Counts days, sessions and playing time, by the player's own calendar, and notices when a new day begins.</summary>
public sealed class SessionModel : JObjectModel<SessionData>, ISessionModel
{
    private readonly SessionCalendar m_calendar = new();
    private bool m_paused;

    /// <summary>Seconds until the player's next midnight.</summary>
    public float secondsTillNextDay => m_calendar.SecondsTillNextDay;

    /// <summary>Seconds until the player's next Monday begins.</summary>
    public float secondsTillNextWeek => (float)TimeHelper.GetSecondsTillDayOfWeek(DayOfWeek.Monday, TimeHelper.GetNow(false));

    public int Days => data.days;
    public int DaysStreak => data.daysStreak;
    public float ActiveTime => (float)data.activeTime;
    public int LastActive => data.lastActive;
    public int SessionsTotal => data.SessionsTotal;
    public int SessionsDaily => data.SessionsDaily;
    public int SessionsWeekly => data.SessionsWeekly;
    public int SessionsMonthly => data.SessionsMonthly;

    /// <summary>A start of the program is a new session.</summary>
    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds) => m_calendar.StartSession(data, utcNowTimestamp);

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds)
    {
        m_paused = pause;
        if (pause) data.lastActive = utcNowTimestamp;
        else CheckNewDay();
    }

    public override void OnUpdate(float deltaTime)
    {
        data.activeTime += deltaTime;
        if (m_calendar.IsAnotherDay) CheckNewDay();
    }

    public override void OnPreSave(int utcNowTimestamp)
    {
        // A minimised window may be closed: the time since the pause must then reach the next start as an absence.
        if (!m_paused)
        {
            if (m_calendar.IsAnotherDay) CheckNewDay(); // or the next start would take this day for counted
            data.lastActive = utcNowTimestamp;
        }
        data.StampVersion();
    }

    /// <inheritdoc cref="SessionData.GetOfflineSeconds"/>
    public int GetOfflineSeconds()
    {
        var seconds = data.GetOfflineSeconds();
        if (seconds == 0) Log.Info("Offline seconds:" + (data.lastActive < 1 ? 0 : TimeHelper.GetNowTimestamp(true) - data.lastActive));
        return seconds;
    }

    public void AddOneDay()
    {
        SessionCalendar.CountDay(data, first: 1);
        DispatchEvent(new NewDayStartedEvent());
    }

    private void CheckNewDay()
    {
        var before = m_calendar.Date;
        if (m_calendar.Turn(data, first: 1)) AddOneDay();
        else if (m_calendar.Date != before) DispatchEvent(new NewDayStartedEvent()); // a clock that was ahead has counted it already
        data.lastActive = TimeHelper.GetNowTimestamp(true);
    }
}
