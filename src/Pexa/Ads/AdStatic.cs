namespace Pexa;

/// <summary>Which strategy runs, and which place in the game asked for the last interstitial or video: reports name both.</summary>
public static class AdStatic
{
    private const float ReportPause = 5;

    private static readonly PerRun<EAdProvider> s_currentAdProvider = new();
    private static readonly PerRun<bool> s_isFullscreenAdsShowing = new();
    private static readonly PerRun<double> s_lastTimeRaiseAdShowFailNotReady = new();
    private static readonly PerRun<string> s_currentAdPosition = new(() => "");
    private static readonly PerRun<EAdFormat> s_currentAdFormat = new();

    public static bool IsFullscreenAdsShowing
    {
        get => s_isFullscreenAdsShowing.Value;
        internal set => s_isFullscreenAdsShowing.Value = value;
    }
    private static EAdProvider CurrentAdProvider { get => s_currentAdProvider.Value; set => s_currentAdProvider.Value = value; }
    private static string CurrentAdPosition { get => s_currentAdPosition.Value; set => s_currentAdPosition.Value = value; }
    private static EAdFormat CurrentAdFormat { get => s_currentAdFormat.Value; set => s_currentAdFormat.Value = value; }

    /// <summary>Reports that an ad was wanted and none was ready; at most once in 5 seconds of play.</summary>
    public static void RaiseAdShowFailNotReady(string position, EAdFormat format)
    {
        if (Time.Now - s_lastTimeRaiseAdShowFailNotReady.Value < ReportPause) return;
        s_lastTimeRaiseAdShowFailNotReady.Value = Time.Now;
        AdTrack.TrackAdShowFailNotReadyEvent(position, format);
        AdTrack.StartOpportunity(format);
    }

    internal static void SetAdProvider(EAdProvider adProvider)
    {
        CurrentAdProvider = adProvider;
        AdProviderPropertyTracking.TrackAdProvider(CurrentAdProvider);
    }

    internal static void SetCurrentAdPosition(string position, EAdFormat format)
    {
        CurrentAdPosition = position;
        CurrentAdFormat = format;
    }

    internal static string GetAdsPosition() => CurrentAdFormat.IsFullscreen() ? CurrentAdPosition : "";
}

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
