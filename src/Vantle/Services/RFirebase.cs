namespace Vantle.Service;

/// <summary>Starts the outside service behind analytics.</summary>
public static class RFirebase
{
    static RFirebase() => App.Stopped += static () =>
    {
        Service = null;
        Initialized = false;
        InstallationID = "";
    };

    /// <summary>Set before <see cref="Init"/>; without one, starting fails and nothing is counted.</summary>
    public static IAnalyticsService? Service { get; set; }
    public static bool Initialized { get; private set; }
    /// <summary>Empty until the service has told it.</summary>
    public static string InstallationID { get; private set; } = "";

    /// <summary>Starts the service and calls back once with the result; at once if it already runs.</summary>
    public static async void Init(Action<bool>? pOnFinished = null)
    {
        if (!Initialized)
        {
            try { Initialized = Service != null && await Service.StartAsync(); }
            catch (Exception error) { Debug.LogException(error); }
            Debug.Log("Firebase Status " + (Initialized ? "Available" : "UnavailableOther"));
            if (Initialized)
            {
                RFirebaseAnalytics.LogEvent("login");
                InitializeInstallation().Forget(nameof(RFirebase));
            }
        }
        pOnFinished?.Invoke(Initialized);
    }

    private static async Task InitializeInstallation() => InstallationID = await Service!.GetInstallationIdAsync();
}
