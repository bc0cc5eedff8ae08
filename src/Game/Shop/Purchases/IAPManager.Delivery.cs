/*
 * Brings paid transactions to the purchase handler and tells the store whether each may be closed.
 * ProcessPurchase sets deferred products aside, passes the others to Deliver when the handler is
 * ready, and otherwise queues them until FlushEarlyQueue runs. Complete is returned only after the
 * handler's Flush has succeeded; Pending leaves the transaction open at the store. Deliver also
 * ends the waiting that Purchase began and uses the placement and callbacks which it stored.
 */
namespace Vantle.Service;

// Paid transactions on their way to the purchase handler, and what the store is told about each.
public sealed partial class IAPManager
{
    /// <summary>
    /// Lives in memory only. Its purchases were answered with Pending, so the store still holds
    /// them if the game closes first.
    /// </summary>
    private readonly List<StorePurchase> m_earlyQueue = [];
    private IIapPurchaseHandler? m_purchaseHandler;

    /// <summary>Installs the handler and delivers the purchases that arrived before it was ready.</summary>
    public void SetPurchaseHandler(IIapPurchaseHandler? handler)
    {
        m_purchaseHandler = handler;
        // With no handler, or one that is not ready, this returns at once and the queue stays as
        // it is.
        FlushEarlyQueue();
    }

    public PurchaseProcessingResult ProcessPurchase(StorePurchase purchaseEvent)
    {
        var productId = purchaseEvent.ProductId;
        var hasCallback = m_onPurchaseSucceed != null;
        Debug.Log($"[IAP] ProcessPurchase id={productId} tx={purchaseEvent.TransactionId}"
            + $" hasCallback={hasCallback} placement={m_placement}");
        PurchaseNotices.CrashLine($"[IAP] process id={productId} hasCallback={hasCallback}");

        // Has to come before the handler is asked, so that no goods are given for a payment that
        // is still outstanding.
        if (IsDeferred(purchaseEvent.Product))
        {
            Debug.Log("[IAP] Deferred at ProcessPurchase: " + productId);
            EndAsDeferred(purchaseEvent.Product);
            return PurchaseProcessingResult.Pending;
        }

        if (m_purchaseHandler is { IsReady: true } handler) return Deliver(handler, purchaseEvent);
        Enqueue(purchaseEvent);
        Debug.Log("[IAP] queued, data chưa sẵn sàng: tx=" + purchaseEvent.TransactionId);
        return PurchaseProcessingResult.Pending;
    }

    private PurchaseProcessingResult Deliver(IIapPurchaseHandler handler, StorePurchase purchase)
    {
        var transactionId = purchase.TransactionId;
        // Taken out of the field before granting, so a later transaction that no Purchase call
        // started does not inherit this placement.
        var placement = m_placement;
        m_placement = null;
        processing = false;

        // The store can deliver an open transaction again, for instance after a failed Flush. The
        // goods and success reports are not repeated, but saving is tried once more.
        if (handler.IsAlreadyGranted(transactionId))
        {
            Debug.Log("[IAP] tx=" + transactionId + " đã trả thưởng trước đó, bỏ qua");
            EndWithoutGoods();
            return CompleteWhenSaved(handler);
        }

        var result = handler.Grant(transactionId, purchase.ProductId, placement);
        Debug.Log($"[IAP] grant result={result} tx={transactionId}");
        switch (result)
        {
            case IapGrantResult.Granted:
                ReportSuccess(placement, purchase);
                return CompleteWhenSaved(handler);
            case IapGrantResult.AlreadyGranted:
                EndWithoutGoods();
                return CompleteWhenSaved(handler);
            case IapGrantResult.NotReady:
                Enqueue(purchase);
                return PurchaseProcessingResult.Pending;
            case IapGrantResult.TransientError:
                ReportKept("[IAP] transient grant error id=" + purchase.ProductId + " tx=" + transactionId);
                return CompleteWhenSaved(handler);
            // Nothing was granted, so the payment stays open at the store.
            default:
                ReportKept("[IAP] unknown product " + purchase.ProductId + " tx=" + transactionId);
                return PurchaseProcessingResult.Pending;
        }
    }

    /// <summary>When the disk refused the handler's write, the store's copy is the only lasting record of the payment.</summary>
    private static PurchaseProcessingResult CompleteWhenSaved(IIapPurchaseHandler handler) =>
        handler.Flush() ? PurchaseProcessingResult.Complete : PurchaseProcessingResult.Pending;

    /// <summary>
    /// Runs after the goods are granted. The general listeners come first, each in its own
    /// Guard.Run, then the buyer's callback. That callback hides the layer itself after a short
    /// delay, so the layer is hidden here only when there is none.
    /// </summary>
    private void ReportSuccess(string? placement, StorePurchase purchase)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(s_onIAPSucceed.Value))
            Guard.Run(() => listener(placement, purchase));
        if (m_onPurchaseSucceed == null) PurchaseNotices.HideLayer();
        CallSafely(m_onPurchaseSucceed, purchase.Product);
        ClearCallbacks();
    }

    /// <summary>A payment whose goods could not be given now.</summary>
    private void ReportKept(string line)
    {
        Log.Warning(line);
        PurchaseNotices.CrashLine(line);
        EndWithoutGoods();
    }

    /// <summary>
    /// Ends the request without calling the success or failure callback.
    /// </summary>
    private void EndWithoutGoods()
    {
        PurchaseNotices.HideLayer();
        ClearCallbacks();
    }

    /// <summary>
    /// Without this, a later transaction would call the callbacks of a finished request.
    /// </summary>
    private void ClearCallbacks()
    {
        m_onPurchaseSucceed = null;
        m_onPurchaseFailed = null;
        m_onPurchaseDeferred = null;
    }

    private void Enqueue(StorePurchase purchase)
    {
        // A transaction that arrives twice while waiting is kept once, so the flush delivers it
        // once.
        if (!m_earlyQueue.Exists(queued => queued.TransactionId == purchase.TransactionId)) m_earlyQueue.Add(purchase);
    }

    private void FlushEarlyQueue()
    {
        if (m_purchaseHandler is not { IsReady: true } handler) return;
        // Works on a copy because Deliver puts a purchase back into the queue when the handler
        // answers NotReady.
        var waiting = m_earlyQueue.ToArray();
        m_earlyQueue.Clear();
        foreach (var purchase in waiting)
        {
            // ProcessPurchase has already returned Pending for these, so the store must be told
            // separately that one is finished.
            if (Deliver(handler, purchase) == PurchaseProcessingResult.Complete)
                m_storeController?.ConfirmPendingPurchase(purchase.TransactionId);
            else
                Debug.LogWarning("[IAP] vẫn Pending sau flush: tx=" + purchase.TransactionId);
        }
    }
}
