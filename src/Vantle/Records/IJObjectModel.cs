namespace Vantle.Data.JObject;

/// <summary>A handler that owns one record.</summary>
public interface IJObjectModel : IJObjectHandler
{
    string Key { get; }
    JObjectData Data { get; }
}

/// <summary>The calls that a collection makes on each of its models or handlers. Times are Unix seconds in UTC.</summary>
public interface IJObjectHandler
{
    /// <summary>
    /// Called when all records are loaded, and again after an import and when the clock was set. The offline time is 0 at the first start.
    /// </summary>
    void OnPostLoad(int utcNowTimestamp, int offlineSeconds);
    void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds);
    void OnUpdate(float deltaTime);
    /// <summary>Called before the records are written.</summary>
    void OnPreSave(int utcNowTimestamp);
    void OnRemoteConfigFetched();
    void Save();
}

/// <summary>The session's numbers, for other models.</summary>
public interface ISessionModel
{
    int Days { get; }
    int DaysStreak { get; }
    float ActiveTime { get; }
    int LastActive { get; }
    int SessionsTotal { get; }
    int SessionsDaily { get; }
    int SessionsWeekly { get; }
    int SessionsMonthly { get; }
}
