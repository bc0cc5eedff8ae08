/*
 * Starts purchases and restores, and ends those that fail, are deferred or get no answer. Purchase
 * keeps the placement and callbacks in fields before it asks the store, and the outcome picks them
 * up there. There is one set of fields, so a new purchase replaces what an earlier one left. While
 * processing is true, OnFrame counts the wait and gives up after the limit. The layer shown by
 * Purchase has to be hidden on every way out.
 */
using Analytics;

namespace Vantle.Service;

// Starting a purchase, and all its endings but the delivery.
public sealed partial class IAPManager
{
    private const string MSG_STORE_NOT_READY = "The store is not ready yet. Please try again in a moment.";
    /// <summary>
    /// Counted in unscaled time, without the time in which the store is asking the player.
    /// </summary>
    private const float SecondsUntilUnanswered = 20;
    private const float SecondsOfLayerAfterSuccess = .5f;

    /// <summary>True from a purchase or restore request until its outcome arrives, or the store has been silent for too long.</summary>
    public bool processing;

    private Action<StoreProduct>? m_onPurchaseDeferred;
    private Action<StoreProduct>? m_onPurchaseFailed;
    private Action<StoreProduct>? m_onPurchaseSucceed;
    /// <summary>
    /// Passes from Purchase to Deliver, which reads it and sets it to null.
    /// </summary>
    private string? m_placement;
    /// <summary>
    /// The transaction id of the last deferral announced by a toast, or the product id where there
    /// was no transaction id.
    /// </summary>
    private string? m_lastDeferredNotified;
    private float m_secondsWaited;

    /// <summary>Asks the store to sell a product. While the store is not ready it only shows a toast and calls no callback.</summary>
    public void Purchase(
        string productId,
        Action<StoreProduct>? onSucceed,
        Action<StoreProduct>? onFailed,
        Action<StoreProduct>? onDeferred,
        string? placement)
    {
        // Checked before anything is stored, so a refused call leaves the fields of an earlier
        // request alone.
        if (m_storeController == null)
        {
            Debug.LogError("[IAP] Store is not ready, ignore Purchase(" + productId + ")");
            PurchaseNotices.CrashLine("[IAP] purchase ignored, store not ready: " + productId);
            PurchaseNotices.Toast(ShopTexts.StoreNotReady);
            return;
        }

        BeginWaiting();
        m_placement = placement;
        // Set even when onSucceed is null, so ReportSuccess finds a callback and leaves the hiding
        // of the layer to it. If onSucceed throws, the delayed hide is skipped and CallSafely
        // hides the layer at once.
        m_onPurchaseSucceed = product =>
        {
            onSucceed?.Invoke(product);
            PurchaseNotices.HideLayer(SecondsOfLayerAfterSuccess);
        };
        m_onPurchaseFailed = product =>
        {
            onFailed?.Invoke(product);
            PurchaseNotices.HideLayer();
        };
        // Needs no wrapper, because EndAsDeferred hides the layer before this is called.
        m_onPurchaseDeferred = onDeferred;

        PurchaseNotices.ShowLayer();
        // Comes after the fields are set, so that even an answer given within this call finds its
        // callbacks.
        m_storeController.InitiatePurchase(productId);
        RFirebaseCrashlytics.SetCustomKey("buy_iap", productId);
    }

    /// <summary>Asks the store to deliver all unfinished purchases again. The callback gets success and an error text.</summary>
    public void Restore(Action<bool, string?> callback)
    {
        if (m_storeExtensions == null)
        {
            callback(false, MSG_STORE_NOT_READY);
            return;
        }

        // Shares the timeout with Purchase but leaves the stored callbacks and placement
        // untouched.
        BeginWaiting();
        m_storeExtensions.RestoreTransactions((success, error) =>
        {
            // Cleared before the callback, so that a purchase started inside it keeps its own
            // waiting state.
            processing = false;
            callback(success, error);
        });
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason failureReason)
    {
        Fail(product, failureReason);
        Debug.Log($"Purchase failed - Product: '{product.Id}', PurchaseFailureReason: {failureReason}");
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureDescription failureDescription)
    {
        Fail(product, failureDescription.Reason);
        Debug.Log($"Purchase failed - Product: '{product.Id}', Purchase failure reason: {failureDescription.Reason},"
            + $" Purchase failure details: {failureDescription.Message}");
    }

    /// <summary>Reports a failed purchase to analytics.</summary>
    public static void TrackIAPFailed(StoreProduct? product) => Tracker.LogEvent(new Feature_IAP_TRACK
    {
        action_type = Feature_IAP_TRACK.ACTION_TYPE._action,
        action_name = Feature_IAP_TRACK.ACTION_NAME._purchase_error,
        product_id = product?.Id,
    });

    /// <summary>Stops waiting for a silent store. Order and callbacks stay, so a late answer is still granted and shown.</summary>
    protected override void OnFrame()
    {
        // A question to the player pauses the count and does not reset it: 5 seconds before it and
        // 15 after it reach the limit of 20.
        if (!processing || m_storeController?.IsAskingPlayer == true) return;
        m_secondsWaited += Time.UnscaledDelta;
        if (m_secondsWaited < SecondsUntilUnanswered) return;

        // Also keeps the toast from repeating, since the next frame returns at the first check.
        processing = false;
        PurchaseNotices.CrashLine("[IAP] no answer from the store");
        PurchaseNotices.HideLayer();
        PurchaseNotices.Toast(ShopTexts.PurchaseUnanswered);
    }

    private void BeginWaiting()
    {
        processing = true;
        m_secondsWaited = 0;
    }

    /// <summary>
    /// Both OnPurchaseFailed overloads end here and differ only in what they log. The buyer's
    /// callback runs before the general listeners, and the last hide also covers a failure for
    /// which no callback is set.
    /// </summary>
    private void Fail(StoreProduct product, PurchaseFailureReason reason)
    {
        CallSafely(m_onPurchaseFailed, product);
        foreach (var listener in Delegate.EnumerateInvocationList(s_onIAPFailed.Value))
            Guard.Run(() => listener(product, reason.ToString()));
        processing = false;
        PurchaseNotices.HideLayer();
    }

    /// <summary>
    /// The only way to the deferred callback; ProcessPurchase calls EndAsDeferred alone.
    /// </summary>
    private void OnDeferredPurchase(StoreProduct product)
    {
        Debug.Log("Purchase of " + product.Id + " is deferred");
        PurchaseNotices.CrashLine("[IAP] deferred " + product.Id);
        EndAsDeferred(product);
        CallSafely(m_onPurchaseDeferred, product);
    }

    private void EndAsDeferred(StoreProduct product)
    {
        processing = false;
        m_placement = null;
        PurchaseNotices.HideLayer();

        // The same deferral can be reported here by OnDeferredPurchase and by ProcessPurchase, and
        // the second report shows no toast. Only the last key is remembered, so A, B, A gives
        // three toasts. An empty key identifies nothing and is announced each time.
        var key = product.TransactionId ?? product.Id;
        if (key.Length > 0 && key == m_lastDeferredNotified) return;
        m_lastDeferredNotified = key;
        PurchaseNotices.Toast(LocalizationCommon.Get(LocalizationCommon.msg_purchase_pending));
    }

    /// <summary>
    /// Keeps an exception in the callback from cutting off the caller's remaining steps, such as
    /// ClearCallbacks in ReportSuccess or the listeners in Fail.
    /// </summary>
    private static void CallSafely(Action<StoreProduct>? callback, StoreProduct product)
    {
        try
        {
            callback?.Invoke(product);
        }
        catch (Exception error)
        {
            Log.Exception(error, nameof(IAPManager));
            PurchaseNotices.HideLayer();
        }
    }
}
