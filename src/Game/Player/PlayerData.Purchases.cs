namespace LiveOps.Data;

// The purchase ledger: an order is saved before the store is asked, and removed when its payment was granted.
public sealed partial class PlayerData
{
    public const int MAX_GRANTED_TX_KEPT = 100;
    /// <summary>Seconds after which nobody expects an order to be paid any more: 30 days.</summary>
    public const int PENDING_ORDER_TTL = 2_592_000;

    public bool IsIapGranted(string transactionId) => transactionId.Length > 0 && grantedTransactionIds.Contains(transactionId);

    /// <summary>It takes the place of an unpaid order of the same product.</summary>
    public void BeginIapOrder(PendingIapOrder order)
    {
        pendingIapOrders.RemoveAll(o => !o.IsPaid && o.productId == order.productId);
        pendingIapOrders.Add(order);
    }

    /// <summary>The order of this payment, or else an unpaid one of the product.</summary>
    public PendingIapOrder? FindIapOrder(string transactionId, string productId) =>
        pendingIapOrders.Find(o => o.IsPaid && o.transactionId == transactionId)
            ?? pendingIapOrders.Find(o => !o.IsPaid && o.productId == productId);

    public void MarkIapGranted(string transactionId)
    {
        if (transactionId.Length == 0) return;
        if (!IsIapGranted(transactionId)) grantedTransactionIds.Add(transactionId);
        grantedTransactionIds.RemoveRange(0, Math.Max(0, grantedTransactionIds.Count - MAX_GRANTED_TX_KEPT));
        deliveredIapOrders.AddRange(pendingIapOrders.Where(o => o.transactionId == transactionId));
        deliveredIapOrders.RemoveAll(o => !IsIapGranted(o.transactionId));
        pendingIapOrders.RemoveAll(o => o.transactionId == transactionId);
    }

    /// <summary>Paid orders stay, however old.</summary>
    /// <param name="now">A local time.</param>
    public void PurgeStaleIapOrders(int now) => pendingIapOrders.RemoveAll(o => !o.IsPaid && now - o.startedAt > PENDING_ORDER_TTL);
}
