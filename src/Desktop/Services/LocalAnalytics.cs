using Engine;
using Vantle.Service;

namespace Desktop.Services;

/// <summary>The stand-in for analytics. It sends nothing: events only appear in the framework's log, when that is on.</summary>
internal sealed class LocalAnalytics : IAnalyticsService
{
    private const string IdKey = "InstallationId";

    public async Task<bool> StartAsync()
    {
        await Frames.Next();
        return true;
    }

    public async Task<string> GetInstallationIdAsync()
    {
        await Frames.Next();
        return InstallationId;
    }

    /// <summary>The same until the saved game is deleted.</summary>
    internal static string InstallationId
    {
        get
        {
            if (!Preferences.Has(IdKey)) Preferences.Set(IdKey, Guid.NewGuid().ToString("N"));
            return Preferences.GetText(IdKey);
        }
    }

    public void LogEvent(string name, IReadOnlyList<(string Name, object Value)> parameters)
    {
        if (parameters.Count > 0) Vantle.Debug.Log("  " + string.Join(", ", parameters.Select(static p => $"{p.Name}={p.Value}")));
    }

    public void SetUserProperty(string name, string property) { }
    public void SetUserId(string id) { }
}
