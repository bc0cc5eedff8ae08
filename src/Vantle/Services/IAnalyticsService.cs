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
