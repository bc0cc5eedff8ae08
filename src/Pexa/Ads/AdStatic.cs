namespace Pexa;

/// <summary>Which strategy runs, and which place in the game asked for the last interstitial or video: reports name both.</summary>
public static class AdStatic
{
    private const float ReportPause = 5;
    private static float s_lastTimeRaiseAdShowFailNotReady;

    static AdStatic() => App.Stopped += static () =>
    {
        CurrentAdProvider = EAdProvider.Default;
        IsFullscreenAdsShowing = false;
        s_lastTimeRaiseAdShowFailNotReady = 0;
        SetCurrentAdPosition("", EAdFormat.Interstitial);
    };

    public static bool IsFullscreenAdsShowing { get; internal set; }
    private static EAdProvider CurrentAdProvider { get; set; }
    private static string CurrentAdPosition { get; set; } = "";
    private static EAdFormat CurrentAdFormat { get; set; }

    /// <summary>Reports that an ad was wanted and none was ready; at most once in 5 seconds of play.</summary>
    public static void RaiseAdShowFailNotReady(string position, EAdFormat format)
    {
        if (Time.Now - s_lastTimeRaiseAdShowFailNotReady < ReportPause) return;
        s_lastTimeRaiseAdShowFailNotReady = Time.Now;
        AdTrack.TrackAdShowFailNotReadyEvent(position, format);
        AdTrack.StartOpportunity(format);
    }

    internal static void SetAdProvider(EAdProvider adProvider)
    {
        CurrentAdProvider = adProvider;
        try { FirebaseTrackingUtility.SetUserProperty("ad_provider", CurrentAdProvider.EnumToSnakeCase()); }
        catch (Exception error) { Log.Warning("Failed to track ad provider: " + error.Message); }
    }

    internal static void SetCurrentAdPosition(string position, EAdFormat format)
    {
        CurrentAdPosition = position;
        CurrentAdFormat = format;
    }

    internal static string GetAdsPosition() => CurrentAdFormat.IsFullscreen() ? CurrentAdPosition : "";
}
