namespace Vantle.Service;

/// <summary>The outside service that counts what players do.</summary>
public interface IAnalyticsService
{
    /// <summary>Answers exactly once whether it works here.</summary>
    Task<bool> StartAsync();
    Task<string> GetInstallationIdAsync();
    /// <param name="name">The event.</param>
    /// <param name="parameters">In order; texts, doubles or longs.</param>
    void LogEvent(string name, IReadOnlyList<(string Name, object Value)> parameters);
    void SetUserProperty(string name, string property);
    void SetUserId(string id);
}

/// <summary>The outside service that collects crash reports. It takes notes at any time.</summary>
public interface ICrashService
{
    /// <summary>A line that a later report will show.</summary>
    void Log(string message);
    void SetCustomKey(string key, string value);
}

/// <summary>The app store's own dialog for rating a game.</summary>
public interface IStoreReview
{
    /// <summary>False when there is no such dialog here.</summary>
    Task<bool> ShowAsync();
}
