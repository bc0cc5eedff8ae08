/*
 * Forwards events, purchases and ad revenue to the client, and gathers its answers to events for
 * the debug canvas. A purchase takes a longer way than a plain event, since the client has the
 * store verify it first; the outcome of that check is only logged and does not enter the list.
 */
namespace Pexa.Adjust;

// What is reported to the attribution service, and what it answers. Nothing is sent while it has not been started.
public sealed partial class PexaAdjust
{
    private const string Masked = "***";
    private readonly List<EventWithStatus> _eventWithStatusList = [];

    public IReadOnlyList<EventWithStatus> CallbackEventList => _eventWithStatusList;

    public void TrackEvent(string adjustToken) => _client?.TrackEvent(new(adjustToken));
    public void TrackAdRevenue(AdjustAdRevenue adRevenue) => _client?.TrackAdRevenue(adRevenue);

    public void TrackEventIap(StorePurchase purchaseEventArgs)
    {
        if (_client == null || _config == null) return;
        var product = purchaseEventArgs.Product;
        Log.Info("Purchase event token: " + _config.IapToken);
        _client.VerifyAndTrackPurchase(AttributionEvent.ForPurchase(_config.IapToken, product), VerifyEventIapCallback);
        // The masks show that a payload and a token belong to the purchase without writing them to
        // the log, since the token is proof of payment.
        LogInfo($"Track IAP: {product.Id}, price: {product.Price}, currency: {product.Currency}, "
            + $"transactionId: {purchaseEventArgs.TransactionId}, payload: {Masked}, purchaseToken: {Masked}");
    }

    private static void VerifyEventIapCallback(PurchaseVerification result)
    {
        Log.Info("Verification status: " + result.Status);
        Log.Info("Code: " + result.Code);
        Log.Info("Message: " + result.Message);
    }

    private void EventSuccessCallback(EventAnswer e) => Record("Adjust Success Event: ", e, isSuccess: true);
    private void EventFailureCallback(EventAnswer e) => Record("Adjust Failed Event: ", e, isSuccess: false);

    /// <summary>
    /// Both callbacks meet here and differ only in heading and flag. Appending keeps the list in
    /// order of arrival.
    /// </summary>
    private void Record(string heading, EventAnswer e, bool isSuccess)
    {
        Log.Info(heading + e.EventToken);
        Log.Info("Event time: " + e.Timestamp);
        _eventWithStatusList.Add(new(e.EventToken, e.Timestamp, isSuccess, e.Message, e.JsonResponse));
    }
}
