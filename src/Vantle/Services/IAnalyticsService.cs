namespace Vantle.Service;

/// <summary>The outside service that counts what players do.</summary>
public interface IAnalyticsService
{
    /// <summary>Starts the service. True if it works on this machine.</summary>
    Task<bool> StartAsync();
    /// <summary>Why the last start gave false.</summary>
    DependencyStatus LastFailure => DependencyStatus.UnavailableOther;
    /// <summary>For a service that collects nothing until it is told to.</summary>
    void EnableCollection() { }
    Task<string> GetInstallationIdAsync();
    /// <param name="name">The event.</param>
    /// <param name="parameters">In order; texts, doubles or longs.</param>
    void LogEvent(string name, IReadOnlyList<(string Name, object Value)> parameters);
    void SetUserProperty(string name, string property);
    void SetUserId(string id);
}
