/*
 * Each public method builds one report, fills it through the chained helpers below and ends with
 * Track, which sends it. Steps up to the display start from Step, which adds the id of the
 * format's present opportunity; clicks and closes start from CreateNew, which leaves it out. The
 * helpers change the report they are given and return it.
 */
using static Pexa.AdTrack;
using static Pexa.TrackingScript_AdTrack;

namespace Pexa.Advertisement.Max;

/// <summary>Reports each step of an ad with what the mediation tells of it.</summary>
public static class AdTrackMax
{
    /// <inheritdoc cref="AdTrack.OptMap"/>
    internal static Dictionary<EAdFormat, OptData> OptMap => AdTrack.OptMap;

    public static void TrackAdRequestEvent(EAdFormat adFormat, string adUnitId) =>
        Step(adFormat, ACTION_NAME.request).AddUnit(adUnitId).Track();

    /// <summary>
    /// A unit without a floor has a bid price of 0, which the report leaves out.
    /// </summary>
    public static void TrackAdLoadSuccessEvent(EAdFormat adFormat, AdInfo? adInfo, double bidPrice) =>
        Step(adFormat, ACTION_NAME.load_success).AddAdInfo(adInfo).AddBidPrice(bidPrice).Track();

    public static void TrackAdLoadFailEvent(EAdFormat adFormat, string adUnitId, AdError? errorInfo) =>
        Step(adFormat, ACTION_NAME.load_fail).AddUnit(adUnitId).AddError(errorInfo).Track();

    public static void TrackAdShowEvent(EAdFormat format, AdInfo? adInfo, double? baseRevenue) =>
        TrackShow(Step(format, ACTION_NAME.show), adInfo, baseRevenue);

    public static void TrackShowSuccessEvent(EAdFormat adFormat, AdInfo? adInfo, double? baseRevenue) =>
        TrackShow(Step(adFormat, ACTION_NAME.show_success), adInfo, baseRevenue);

    public static void TrackAdShowFailEvent(EAdFormat adFormat, AdError? errorInfo) =>
        Step(adFormat, ACTION_NAME.show_fail).AddError(errorInfo).Track();

    // A click or a close comes after the next opportunity has begun, so it belongs to none.
    public static void TrackAdClickEvent(EAdFormat adFormat, AdInfo? adInfo) =>
        CreateNew(adFormat, ACTION_NAME.click).AddAdInfo(adInfo).Track();

    /// <summary>
    /// No placement is set here, so a close is reported without one.
    /// </summary>
    public static void TrackAdShowEndEvent(EAdFormat adFormat, AdInfo? adInfo, double? baseRevenue) =>
        CreateNew(adFormat, ACTION_NAME.show_end).AddAdInfo(adInfo).AddBaseRevenue(baseRevenue ?? 0).Track();

    private static TrackingScript_AdTrack CreateNew(EAdFormat format, ACTION_NAME actionName) =>
        new() { ad_format = format, action_name = actionName };

    /// <summary>
    /// The placement must be set before AddAdInfo, which passes the report's own placement back
    /// into it. A null base revenue becomes 0, and the report then leaves it out.
    /// </summary>
    private static void TrackShow(TrackingScript_AdTrack step, AdInfo? adInfo, double? baseRevenue)
    {
        step.placement = AdStatic.GetAdsPosition();
        step.AddAdInfo(adInfo).AddBaseRevenue(baseRevenue ?? 0).Track();
    }

    /// <summary>
    /// Without ad info the report stays as it is and is still sent, only with fewer details. The
    /// five-argument call below reaches the report's own method, not this extension.
    /// </summary>
    private static TrackingScript_AdTrack AddAdInfo(this TrackingScript_AdTrack input, AdInfo? adInfo)
    {
        if (adInfo == null) return input;
        input.AddAdInfo(input.ad_format, adInfo.AdId, input.placement, EAdPlatform.Applovin, adInfo.NetworkName);
        input.value = adInfo.Revenue;
        return input.AddWaterfallName(adInfo.WaterfallName);
    }

    private static TrackingScript_AdTrack AddUnit(this TrackingScript_AdTrack input, string adUnitId)
    {
        input.ad_unit_id = adUnitId;
        return input;
    }

    /// <summary>
    /// A null error leaves both texts null, so neither is sent.
    /// </summary>
    private static TrackingScript_AdTrack AddError(this TrackingScript_AdTrack input, AdError? error)
    {
        input.network_error_info = error?.Message;
        input.mediation_error_info = error?.NetworkMessage;
        return input;
    }
}
