namespace Vantle.Service;

/// <summary>Notes for crash reports.</summary>
public static class RFirebaseCrashlytics
{
    private static readonly PerRun<ICrashService?> s_service = new();

    public static ICrashService? Service { get => s_service.Value; set => s_service.Value = value; }
    public static void Log(string message) => Service?.Log(message);
    public static void SetCustomKey(string key, string value) => Service?.SetCustomKey(key, value);
    public static void LogException(Exception exception) => Service?.LogException(exception);
    public static void SetUserId(string identifier) => Service?.SetUserId(identifier);
}

/// <summary>The outside service that collects crash reports. It takes notes at any time.</summary>
public interface ICrashService
{
    /// <summary>A line that a later report will show.</summary>
    void Log(string message);
    void SetCustomKey(string key, string value);

    /// <summary>Reports an error that the game survived. Unless a service knows better, it becomes a line.</summary>
    void LogException(Exception exception) => Log(exception.ToString());
    void SetUserId(string identifier) => SetCustomKey("user_id", identifier);
}
