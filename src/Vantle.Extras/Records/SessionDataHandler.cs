namespace Vantle.Data.JObject;

/// <summary>
/// Counts days, sessions and playing time. Unlike <see cref="SessionModel"/> it also announces a new day that it finds at the start,
/// and a start breaks the streak only after two whole days away.
/// </summary>
public sealed class SessionDataHandler : JObjectHandler<JObjectDataCollection>
{
    private readonly SessionCalendar _calendar = new();
    private SessionData Data => dataCollection.sessionData;

    /// <summary>Seconds until the player's next midnight.</summary>
    public float secondsTillNextDay => _calendar.SecondsTillNextDay;

    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds)
    {
        var keepStreak = utcNowTimestamp - Data.lastActive < 2 * TimeSpan.SecondsPerDay;
        if (_calendar.StartSession(Data, utcNowTimestamp, keepStreak)) DispatchEvent(new NewDayStartedEvent());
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
        if (_calendar.IsAnotherDay) CheckNewDay();
    }

    public override void OnPreSave(int utcNowTimestamp)
    {
        if (_calendar.IsAnotherDay) CheckNewDay(); // or the next start would take this day for counted
        Data.lastActive = utcNowTimestamp;
        Data.StampVersion();
    }

    public void AddOneDay()
    {
        SessionCalendar.CountDay(Data, first: 1);
        DispatchEvent(new NewDayStartedEvent());
    }

    private void CheckNewDay()
    {
        if (_calendar.Turn(Data, first: 1)) AddOneDay();
    }
}
