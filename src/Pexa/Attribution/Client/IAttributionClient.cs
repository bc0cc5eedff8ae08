namespace Pexa.Adjust;

/// <summary>The outside service that knows which campaign brought the player. It answers on the main thread, late or never.</summary>
public interface IAttributionClient
{
    void Start(AttributionSettings settings);

    /// <summary>Answers with null or an empty text when the id is still unknown after so many milliseconds.</summary>
    void GetAdid(int timeoutMilliseconds, Action<string?> onAdid);

    /// <summary>Answers with null while the install is not attributed.</summary>
    void GetAttribution(Action<Attribution?> onAttribution);

    void TrackEvent(AttributionEvent attributionEvent);
    /// <summary>Has the store confirm the event's purchase token before the revenue counts.</summary>
    void VerifyAndTrackPurchase(AttributionEvent purchase, Action<PurchaseVerification> onVerified);
    void TrackAdRevenue(AdjustAdRevenue adRevenue);
}
