/*
 * Init subscribes under ANY_ID rather than a single ad unit's id, and each handler copies what its
 * event needs from the callback and raises it.
 */
using static Pexa.Advertisement.Max.AdCallback;

namespace Pexa.Advertisement.Max;

/// <summary>Turns the mediation's callbacks into events on the SDK's bus.</summary>
internal static class AdEventBusRaiser
{
    public static void Init()
    {
        RegisterOnAdLoadedEvent(ANY_ID, static (format, ad) => new AdLoadedEvent(ad.AdId, format).Raise());
        // The position is read when the ad is displayed, not when it was requested.
        RegisterOnAdDisplayedEvent(ANY_ID, static (format, ad) =>
            new AdImpressionEvent(ad.AdId, format, AdStatic.GetAdsPosition()).Raise());
        RegisterOnAdRevenuePaidEvent(ANY_ID, static (format, ad) => new AdPaidEvent(format, ad.Revenue).Raise());
        RegisterOnAdClickedEvent(ANY_ID, static (format, _) => new AdClickEvent(format).Raise());
    }
}
