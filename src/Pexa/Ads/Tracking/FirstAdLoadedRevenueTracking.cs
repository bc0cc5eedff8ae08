namespace Pexa.Advertisement.Max;

/// <summary>Reports, once for each player, what the first interstitial or video that loads is worth.</summary>
internal static class FirstAdLoadedRevenueTracking
{
    private static readonly PexaPrefs<bool> s_isFirstLoaded = new("is_first_ad_loaded", false);

    public static void Init() => AdCallback.RegisterOnAdLoadedEvent(AdCallback.ANY_ID, OnAdLoadedEvent);

    private static void OnAdLoadedEvent(EAdFormat format, AdInfo adInfo)
    {
        if (!format.IsFullscreen() || s_isFirstLoaded.Value) return;
        s_isFirstLoaded.Value = true;
        FirebaseTrackingUtility.SetUserProperty("first_ad_revenue", adInfo.Revenue.ToString("0.00000000", CultureInfo.InvariantCulture));
    }
}
