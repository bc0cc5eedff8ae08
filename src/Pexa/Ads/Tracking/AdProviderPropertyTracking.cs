namespace Pexa;

/// <summary>Tells analytics which ad strategy serves the player.</summary>
internal static class AdProviderPropertyTracking
{
    /// <summary>A failure is logged and not thrown, so that the strategy still starts.</summary>
    public static void TrackAdProvider(EAdProvider adProvider)
    {
        try { FirebaseTrackingUtility.SetUserProperty("ad_provider", adProvider.EnumToSnakeCase()); }
        catch (Exception error) { Log.Warning("Failed to track ad provider: " + error.Message); }
    }
}
