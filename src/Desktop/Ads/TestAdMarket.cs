using Pexa;

namespace Desktop.Ads;

/// <summary>What the test ads' advertisers pay and how reliable they are. Prices are US dollars for a thousand impressions.</summary>
public sealed class TestAdMarket
{
    // What an ad earns when its unit asks for no more.
    public double InterstitialPrice { get; set; } = 12;
    public double VideoPrice { get; set; } = 20;
    public double BannerPrice { get; set; } = .4;

    // The most that anybody pays: a unit with a higher floor does not fill.
    public double InterstitialMarketPrice { get; set; } = 30;
    public double VideoMarketPrice { get; set; } = 45;

    /// <summary>Fixed floors by ad unit id, as they would be entered at a real mediation.</summary>
    public Dictionary<string, double> UnitFloors { get; set; } = [];

    public string Network { get; set; } = "Stall Goods";

    /// <summary>A loaded ad appears so long after it was asked for.</summary>
    public float ShowSeconds { get; set; }
    /// <summary>A load takes this long, and up to <see cref="ExtraLoadSeconds"/> more.</summary>
    public float LoadSeconds { get; set; } = 1;
    public float ExtraLoadSeconds { get; set; }

    // Shares from 0 to 1.
    public float LoadFailureShare { get; set; }
    public float ShowFailureShare { get; set; }
    /// <summary>The share of loads and shows that are never answered.</summary>
    public float SilenceShare { get; set; }
    /// <summary>The share of ads whose close is never reported.</summary>
    public float LostCloseShare { get; set; }

    /// <summary>What an ad with this floor earns; null when nobody pays that much.</summary>
    public double? Bid(EAdFormat format, double floor) => format switch
    {
        EAdFormat.Interstitial => floor <= InterstitialMarketPrice ? Math.Max(floor, InterstitialPrice) : null,
        EAdFormat.RewardedVideo => floor <= VideoMarketPrice ? Math.Max(floor, VideoPrice) : null,
        _ => BannerPrice,
    };
}
