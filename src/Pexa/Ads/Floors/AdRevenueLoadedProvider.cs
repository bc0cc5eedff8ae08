/*
 * Listens for loaded ads and stores the value of the latest one in a preference for its format,
 * which MaxSegmentManager reads to pick the player's floor column. Nothing is recorded until Init
 * has registered the callback. Of returns null for banners and app-open ads, so both reading and
 * writing pass over them.
 */
namespace Pexa.Advertisement.Max;

/// <summary>Remembers across runs what a thousand impressions of the last loaded ad of each format were worth.</summary>
public static class AdRevenueLoadedProvider
{
    /// <summary>
    /// The default is not handed out, because GetLastRevenueLoaded checks HasKey first.
    /// </summary>
    private static readonly PexaPrefs<double> LastInterstitialRevenueLoaded = new("last_interstitial_revenue_loaded", double.MinValue);
    private static readonly PexaPrefs<double> LastRewardedRevenueLoaded = new("last_rewarded_revenue_loaded", double.MinValue);

    public static void Init() => AdCallback.RegisterOnAdLoadedEvent(AdCallback.ANY_ID, OnAdLoaded);

    /// <summary>Null when no ad of the format was ever loaded.</summary>
    public static double? GetLastRevenueLoaded(EAdFormat adFormat) => Of(adFormat) is { } stored && stored.HasKey() ? stored.Value : null;

    public static string GetDebugInfo()
    {
        Log.Info("AdRevenueLoadedProvider: GetDebugInfo");
        LogRewarded();
        return $"Interstitial: {Describe(EAdFormat.Interstitial)}\nRewarded: {Describe(EAdFormat.RewardedVideo)}\n";
    }

    private static void LogRewarded() => Log.Info("Last rewarded revenue loaded: " + Describe(EAdFormat.RewardedVideo));

    private static string Describe(EAdFormat format) => GetLastRevenueLoaded(format)?.ToString() ?? "N/A";

    private static void OnAdLoaded(EAdFormat adFormat, AdInfo info)
    {
        Log.Info($"AdRevenueLoadedProvider: OnAdLoaded: {adFormat} revenue: {info.Revenue}");
        // Floors are per thousand impressions while the ad reports one, so 0.012 is stored as 12.
        Of(adFormat)?.Value = info.Revenue * 1000;
        LogRewarded();
    }

    private static PexaPrefs<double>? Of(EAdFormat adFormat) => adFormat switch
    {
        EAdFormat.Interstitial => LastInterstitialRevenueLoaded,
        EAdFormat.RewardedVideo => LastRewardedRevenueLoaded,
        _ => null,
    };
}
