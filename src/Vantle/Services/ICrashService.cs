namespace Vantle.Service;

/// <summary>The outside service that collects crash reports. It takes notes at any time.</summary>
public interface ICrashService
{
    /// <summary>A line that a later report will show.</summary>
    void Log(string message);
    void SetCustomKey(string key, string value);
}
