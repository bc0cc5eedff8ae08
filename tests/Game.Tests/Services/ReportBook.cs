/*
 * Takes the place of the analytics service in tests: events are kept in the order they arrive, and
 * of each user property the last value.
 */
using Vantle.Service;

namespace GameTests;

/// <summary>Writes down every report as a line: "name: field=value field=value".</summary>
internal sealed class ReportBook : IAnalyticsService
{
    public readonly List<string> Events = [];
    public readonly Dictionary<string, string> Properties = [];
    public bool IsBroken;

    public Task<bool> StartAsync() => Task.FromResult(true);
    public Task<string> GetInstallationIdAsync() => Task.FromResult("id");
    public void LogEvent(string name, IReadOnlyList<(string Name, object Value)> parameters) =>
        Events.Add(name + ": " + string.Join(' ', parameters.Select(static p => $"{p.Name}={p.Value}")));
    /// <summary>
    /// The exception comes before the assignment, so a broken service keeps the old value.
    /// </summary>
    public void SetUserProperty(string name, string property) => Properties[name] = IsBroken ? throw new IOException("no room") : property;
    public void SetUserId(string id) { }
}
