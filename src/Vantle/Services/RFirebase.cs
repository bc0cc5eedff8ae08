namespace Vantle.Service;

/// <summary>Starts the outside service behind analytics.</summary>
public static class RFirebase
{
    private static readonly PerRun<IAnalyticsService?> s_service = new();
    private static readonly PerRun<bool> s_initialized = new();
    private static readonly PerRun<string> s_installationID = new(() => "");

    /// <summary>Set before <see cref="Init"/>; without one, starting fails and nothing is counted.</summary>
    public static IAnalyticsService? Service { get => s_service.Value; set => s_service.Value = value; }
    public static bool Initialized { get => s_initialized.Value; private set => s_initialized.Value = value; }
    /// <summary>Empty until the service has told it.</summary>
    public static string InstallationID { get => s_installationID.Value; private set => s_installationID.Value = value; }

    /// <summary>Starts the service and calls back once with the result; at once if it already runs.</summary>
    public static async void Init(Action<bool>? pOnFinished = null)
    {
        if (!Initialized)
        {
            var status = DependencyStatus.UnavailableOther;
            try
            {
                if (Service is { } service) status = await service.StartAsync() ? DependencyStatus.Available : service.LastFailure;
            }
            catch (Exception error) { Debug.LogException(error); }
            Debug.Log("Firebase Status " + status);
            if (status == DependencyStatus.Available)
            {
                Guard.Run(RFirebaseAnalytics.Init, nameof(RFirebaseAnalytics));
                InitializeInstallation().Forget(nameof(RFirebase));
                Initialized = true;
            }
        }
        pOnFinished?.Invoke(Initialized);
    }

    /// <summary>Asks the service for <see cref="InstallationID"/>. Callers need not wait.</summary>
    public static async Task InitializeInstallation()
    {
        if (Service != null) InstallationID = await Service.GetInstallationIdAsync();
    }
}

/// <summary>Whether the analytics service works on this machine, or why not.</summary>
public enum DependencyStatus
{
    Available,
    UnavailableDisabled,
    UnavailableInvalid,
    UnavailableMissing,
    UnavailablePermission,
    UnavailableUpdateRequired,
    UnavailableUpdating,
    UnavailableOther,
}
