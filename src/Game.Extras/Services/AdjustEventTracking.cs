using Pexa;
using Pexa.Adjust;

/// <summary>
/// Reports a purchase to the attribution service without having the store confirm it. The shop's purchases are reported by
/// <see cref="PexaAdjust"/>: calling this for them would count them twice.
/// </summary>
public static class AdjustEventTracking
{
    /// <summary>Never throws; a failure is logged and nothing is sent.</summary>
    public static void TrackEventIAPAdjust(StoreProduct product)
    {
        try
        {
            var config = AdjustConfig.Instance ?? throw new InvalidOperationException("The event token is not set");
            ServiceLocator.Global.Get<IAttributionClient>().TrackEvent(AttributionEvent.ForPurchase(config.IapToken, product));
        }
        catch (Exception error) { Log.Error("Error IAP push event " + error.Message); }
    }
}
