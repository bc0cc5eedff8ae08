namespace Vantle.Service;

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
