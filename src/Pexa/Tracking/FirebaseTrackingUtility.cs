namespace Pexa;

/// <summary>The SDK's access to the game's analytics. It logs when the game has registered none.</summary>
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
