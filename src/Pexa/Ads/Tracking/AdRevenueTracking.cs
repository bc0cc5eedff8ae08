/*
 * Init subscribes one handler to the paid callbacks under ANY_ID. For each paid ad it reports to
 * analytics, then to attribution, then raises a bus event. The two services are looked up anew
 * each time, so a missing one skips only its own report.
 */
namespace Pexa.Advertisement.Max;

/// <summary>Reports every paid impression to analytics and to the attribution service.</summary>
internal static class AdRevenueTracking
{
    private const string ADMOB_SOURCE = "Admob", ADMOB_SOURCE_CONVERTED = "AM-Converted";

    public static void Init() => AdCallback.RegisterOnAdRevenuePaidEvent(AdCallback.ANY_ID, ImpressionSuccessEvent);

    private static void ImpressionSuccessEvent(EAdFormat adFormat, AdInfo adInfo)
    {
        // The network match is case-sensitive: a name such as "Admob Native" is sent as
        // "AM-Converted", while attribution below gets the name unchanged.
        if (ServiceLocator.Global.TryGet<IFirebaseTracking>(out var tracking))
        {
            (string, object)[] parameters =
            [
                ("ad_platform", "APPLOVIN"),
                ("currency", "USD"),
                ("value", adInfo.Revenue),
                ("ad_unit_name", adInfo.AdId),
                ("ad_network", adInfo.NetworkName.Contains(ADMOB_SOURCE) ? ADMOB_SOURCE_CONVERTED : adInfo.NetworkName),
                ("ad_format", adFormat.ToTrackingString()),
                ("placement", adFormat.IsFullscreen() ? AdStatic.GetAdsPosition() : ""),
                ("ad_unit_network_id", adInfo.NetworkPlacement),
            ];
            tracking.LogEvent("paid_ad_impression", parameters);
            tracking.LogEvent("ad_impression", parameters);
        }
        if (ServiceLocator.Global.TryGet<IAdjustService>(out var attribution))
            attribution.TrackAdRevenue(
                new("applovin_max_sdk", adInfo.Revenue, "USD", adInfo.NetworkName, adInfo.AdId, adFormat.ToTrackingString()));
        // Raised even when neither service is registered.
        new MaxAdImpressionEvent(adInfo, adFormat).Raise();
    }
}
