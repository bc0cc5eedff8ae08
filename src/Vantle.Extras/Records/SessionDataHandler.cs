namespace Vantle.Data.JObject;

/// <summary>Counts days, sessions and playing time for a <see cref="JObjectDataCollection"/>.</summary>
public sealed class SessionDataHandler : JObjectHandler<JObjectDataCollection>
{
    public float secondsTillNextDay;

    // The last activity cannot tell which day was counted last: a save just after midnight would swallow the new day.
    private DateTime m_lastCheck;

    private SessionData Data => dataCollection.sessionData;

    /// <summary>A start of the program is a new session. Two whole days of absence end the streak.</summary>
    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds)
    {
        if (Data.firstActive == 0) Data.firstActive = utcNowTimestamp;
        m_lastCheck = TimeHelper.UnixTimestampToDateTime(Data.lastActive).ToLocalTime();
        var now = TimeHelper.UnixTimestampToDateTime(utcNowTimestamp).ToLocalTime();
        if ((now - m_lastCheck).TotalDays >= 2) Data.daysStreak = 0;
        TurnCalendar(now, first: 0);
        for (var i = 0; i < Data.sessions.Length; i++) Data.sessions[i]++;
    }

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds)
    {
        if (pause) return;
        CheckNewDay();
        Data.lastActive = utcNowTimestamp;
    }

    public override void OnUpdate(float deltaTime)
    {
        Data.activeTime += deltaTime;
        if (secondsTillNextDay > 0 && (secondsTillNextDay -= deltaTime) <= 0) CheckNewDay();
    }

    public override void OnPreSave(int utcNowTimestamp)
    {
        Data.lastActive = utcNowTimestamp;
        Data.updateVersion = $"{Application.Version}.{RUtil.GetVersionCode()}";
        if (string.IsNullOrEmpty(Data.installVersion)) Data.installVersion = Data.updateVersion;
    }

    public void AddOneDay() => CountDay(first: 1);

    private void CheckNewDay()
    {
        var now = TimeHelper.GetNow(false);
        if ((now.Date - m_lastCheck.Date).Days > 1) Data.daysStreak = 0;
        TurnCalendar(now, first: 1);
    }

    /// <summary>Sets the session counters of the day, week and month that have ended to their first value.</summary>
    private void TurnCalendar(DateTime now, int first)
    {
        var last = m_lastCheck;
        m_lastCheck = now;
        secondsTillNextDay = (float)TimeHelper.GetSecondsTillMidNight(now);
        if (last.Year != now.Year || TimeHelper.GetCurrentWeekNumber(last) != TimeHelper.GetCurrentWeekNumber(now))
            Data.SessionsWeekly = first;
        if (last.Year != now.Year || last.Month != now.Month) Data.SessionsMonthly = first;
        if (last.Date != now.Date) CountDay(first);
    }

    private void CountDay(int first)
    {
        Data.days++;
        Data.daysStreak++;
        Data.SessionsDaily = first;
        DispatchEvent(new NewDayStartedEvent());
    }
}
