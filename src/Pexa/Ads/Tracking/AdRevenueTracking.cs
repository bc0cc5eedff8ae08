using System.Globalization;

namespace Pexa.Advertisement.Max;

/// <summary>Reports what ads earn: every paid impression, and once for each player what the first loaded ad is worth.</summary>
internal sealed class AdRevenueTracking : IAdListener
{
    private static readonly PexaPrefs<bool> s_isFirstLoaded = new("is_first_ad_loaded", false);

    public void OnRevenuePaid(EAdFormat format, AdInfo ad)
    {
        if (ServiceLocator.Global.TryGet<IFirebaseTracking>(out var tracking))
        {
            (string, object)[] parameters =
            [
                ("ad_platform", "APPLOVIN"),
                ("currency", "USD"),
                ("value", ad.Revenue),
                ("ad_unit_name", ad.AdId),
                ("ad_network", ad.NetworkName.Contains("Admob") ? "AM-Converted" : ad.NetworkName),
                ("ad_format", format.ToTrackingString()),
                ("placement", format == EAdFormat.Banner ? "" : AdStatic.CurrentAdPosition),
                ("ad_unit_network_id", ad.NetworkPlacement),
            ];
            tracking.LogEvent("paid_ad_impression", parameters);
            tracking.LogEvent("ad_impression", parameters);
        }
        if (ServiceLocator.Global.TryGet<IAdjustService>(out var attribution))
            attribution.TrackAdRevenue(new("applovin_max_sdk", ad.Revenue, "USD", ad.NetworkName, ad.AdId, format.ToTrackingString()));
    }

    public void OnLoaded(EAdFormat format, AdInfo ad)
    {
        if (format == EAdFormat.Banner || s_isFirstLoaded.Value) return;
        s_isFirstLoaded.Value = true;
        if (ServiceLocator.Global.TryGet<IFirebaseTracking>(out var tracking))
            tracking.SetUserProperty("first_ad_revenue", ad.Revenue.ToString("0.00000000", CultureInfo.InvariantCulture));
    }
}
