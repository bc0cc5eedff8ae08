namespace Pexa;

/// <summary>The SDK's way to the game's analytics. Where there are none, the log says so.</summary>
public static class FirebaseTrackingUtility
{
    public static bool Exist
    {
        get
        {
            if (IGlobalService<IFirebaseTracking>.Exist) return true;
            Debugger.LogError("FirebaseTracking is not initialized");
            return false;
        }
    }

    private static IFirebaseTracking? Service => Exist ? IGlobalService<IFirebaseTracking>.Global : null;

    public static void LogEvent(ITrackingScript trackingElement) => Service?.LogEvent(trackingElement);
    public static void SetUserProperty(string propertyName, string propertyValue) => Service?.SetUserProperty(propertyName, propertyValue);
}
