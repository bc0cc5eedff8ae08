/*
 * Callers set the fields directly or through the chained Add methods, which return the same
 * instance. Parameters builds the list anew at each read, so later changes show in the next read.
 * Fixed fields pass a filter that drops unset values; additional entries follow unfiltered.
 */
namespace Pexa;

/// <summary>One step in the life of an ad, as analytics receives it. What is not set is not sent.</summary>
public sealed class TrackingScript_AdTrack : TrackingScriptBase
{
    public const string EVENT_NAME = "ad_track";

    /// <summary>The steps, by the names under which they are sent.</summary>
    public enum ACTION_NAME { opportunity, request, load_fail, sdk_success, load_success, show, show_fail, show_success, show_end, click }

    /// <summary>
    /// An enum has no unset state: without an assignment the step is reported as opportunity.
    /// </summary>
    public ACTION_NAME action_name;
    public EAdFormat ad_format;
    public EAdPlatform ad_platform;
    public string? ad_unit_id, ad_network, placement, opportunity_id, network_error_info, mediation_error_info, waterfall_name;
    public double value, base_revenue, bid_price;
    private readonly OrderedDictionary<string, string> additional_info = [];

    public override string EventName => EVENT_NAME;
    /// <summary>
    /// Looked up when the parameters are read, so it tells the connection at that moment, not when
    /// the step was created.
    /// </summary>
    private static string CheckInternet => Http.Reachability == Reachability.NotReachable ? "0" : "1";

    public override IReadOnlyList<(string Name, object Value)> Parameters
    {
        get
        {
            (string Name, object? Value)[] all =
            [
                ("action_name", action_name.ToString()),
                ("ad_format", ad_format.ToTrackingString()),
                ("ad_platform", ad_platform == EAdPlatform.Applovin ? null : ad_platform.ToString()),
                ("ad_unit_id", ad_unit_id),
                ("ad_network", ad_network),
                ("placement", placement),
                ("opportunity_id", opportunity_id),
                ("network_error_info", network_error_info),
                ("mediation_error_info", mediation_error_info),
                ("status_internet", CheckInternet),
                ("value", value),
                ("base_revenue", base_revenue),
                ("bid_price", bid_price),
                ("waterfall_name", waterfall_name),
            ];
            // Keeps non-empty strings and doubles above zero. With value 0.012, base_revenue 0 and
            // placement "", only value is sent of the three. Applovin was turned into null above,
            // so that platform is left out too. A numeric field of another type would match
            // neither pattern and be dropped.
            return
            [
                .. all.Where(static p => p.Value is string { Length: > 0 } or > 0d).Select(static p => (p.Name, p.Value!)),
                .. additional_info.Select(static p => (p.Key, (object)p.Value)),
            ];
        }
    }

    /// <summary>
    /// Overwrites all five fields, so a null argument erases what was set before. A caller that
    /// wants to keep the placement must pass it in again.
    /// </summary>
    public void AddAdInfo(EAdFormat adFormat, string? adUnitId, string? placement, EAdPlatform adPlatform, string? adNetwork)
    {
        ad_format = adFormat;
        ad_unit_id = adUnitId;
        this.placement = placement;
        ad_platform = adPlatform;
        ad_network = adNetwork;
    }

    /// <summary>Sent behind the rest, in the order of adding. Of two under one key the later holds.</summary>
    public TrackingScript_AdTrack AddAdditionalInfo(string key, string value)
    {
        // A repeated key is logged as an error but still replaces the value, and the entry keeps
        // its first place in the order.
        if (additional_info.ContainsKey(key)) Debugger.LogError("Additional info already contains key: " + key);
        additional_info[key] = value;
        return this;
    }

    public TrackingScript_AdTrack AddBidPrice(double bidPrice)
    {
        bid_price = bidPrice;
        return this;
    }

    public TrackingScript_AdTrack AddWaterfallName(string? waterfallName)
    {
        waterfall_name = waterfallName;
        return this;
    }

    public TrackingScript_AdTrack AddBaseRevenue(double baseRevenue)
    {
        base_revenue = baseRevenue;
        return this;
    }
}
