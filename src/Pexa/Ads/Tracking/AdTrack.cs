using Pexa.Advertisement.Max;

namespace Pexa;

/// <summary>
/// Reports every step of an ad. An opportunity is one chance to show an ad of a format; its steps share an id, so that
/// each chance can be followed to its end.
/// </summary>
internal static class AdTrack
{
    private static readonly Dictionary<EAdFormat, OptData> s_opportunities = [];

    private sealed record OptData(string ID)
    {
        public bool HasAd { get; set; }
    }

    static AdTrack() => App.Stopped += s_opportunities.Clear;

    public static void StartOpportunity(EAdFormat format)
    {
        s_opportunities[format] = new(Guid.NewGuid().ToString());
        Step(ACTION_NAME.opportunity, format).Track();
    }

    /// <summary>There is an ad for the present chance; reported once for each.</summary>
    public static void OpportunitySuccess(EAdFormat format)
    {
        if (s_opportunities.GetValueOrDefault(format) is not { HasAd: false } opportunity) return;
        opportunity.HasAd = true;
        Step(ACTION_NAME.sdk_success, format).Track();
    }

    public static void TrackAdShowFailNotReadyEvent(string position, EAdFormat format)
    {
        if (!s_opportunities.ContainsKey(format)) return;
        (Step(ACTION_NAME.show_fail, format) with { placement = position, network_error_info = "not_ready", mediation_error_info = "not_ready" }).Track();
    }

    public static void TrackAdRequestEvent(EAdFormat format, string adId) =>
        (Step(ACTION_NAME.request, format) with { ad_unit_id = adId }).Track();

    public static void TrackAdLoadSuccessEvent(EAdFormat format, AdInfo ad) => WithAd(Step(ACTION_NAME.load_success, format), ad).Track();

    public static void TrackAdLoadFailEvent(EAdFormat format, string adId, AdError error) =>
        WithError(Step(ACTION_NAME.load_fail, format) with { ad_unit_id = adId }, error).Track();

    public static void TrackAdShowEvent(EAdFormat format, AdInfo ad) => WithAd(Placed(ACTION_NAME.show, format), ad).Track();
    public static void TrackShowSuccessEvent(EAdFormat format, AdInfo ad) => WithAd(Placed(ACTION_NAME.show_success, format), ad).Track();
    public static void TrackAdShowFailEvent(EAdFormat format, AdError error) => WithError(Step(ACTION_NAME.show_fail, format), error).Track();

    // The next chance has already begun when an ad ends or is clicked: these belong to none.
    public static void TrackAdShowEndEvent(EAdFormat format, AdInfo ad) => WithAd(new(ACTION_NAME.show_end, format), ad).Track();
    public static void TrackAdClickEvent(EAdFormat format, AdInfo ad) => WithAd(new(ACTION_NAME.click, format), ad).Track();

    private static TrackingScript_AdTrack Step(ACTION_NAME action, EAdFormat format) =>
        new(action, format) { opportunity_id = s_opportunities.GetValueOrDefault(format)?.ID };

    private static TrackingScript_AdTrack Placed(ACTION_NAME action, EAdFormat format) =>
        Step(action, format) with { placement = AdStatic.CurrentAdPosition };

    private static TrackingScript_AdTrack WithAd(TrackingScript_AdTrack step, AdInfo ad) =>
        step with { ad_unit_id = ad.AdId, ad_network = ad.NetworkName, value = ad.Revenue, waterfall_name = ad.WaterfallName };

    private static TrackingScript_AdTrack WithError(TrackingScript_AdTrack step, AdError error) =>
        step with { network_error_info = error.Message, mediation_error_info = error.NetworkMessage };
}
