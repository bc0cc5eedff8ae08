namespace LiveOps;

/// <summary>What was paid for in one record of the player, noted before another record takes its place.</summary>
internal sealed class CarriedPurchases(PlayerData left)
{
    private readonly PendingIapOrder[] _orders = [.. OrdersOf(left)];
    private readonly string[] _grantedIds = [.. left.grantedTransactionIds];
    private readonly bool _noAds = left.noAds;

    /// <summary>Orders that the other record has never seen become pending again, so the ledger grants their goods into it.</summary>
    public void CarryInto(PlayerData player)
    {
        foreach (var order in _orders)
        {
            if (order.IsPaid && !Knows(player, order.transactionId)) player.pendingIapOrders.Add(order);
            if (!order.IsPaid && !HasNewer(player, order)) player.BeginIapOrder(order);
        }
        player.grantedTransactionIds.InsertRange(0, Array.FindAll(_grantedIds, id => !Knows(player, id)));
        player.noAds |= _noAds;
    }

    private static bool Knows(PlayerData player, string transactionId) =>
        player.IsIapGranted(transactionId) || OrdersOf(player).Any(order => order.transactionId == transactionId);

    /// <summary>The store sells a product once at a time, so only the newest order may still be paid.</summary>
    private static bool HasNewer(PlayerData player, PendingIapOrder order) =>
        OrdersOf(player).Any(other => other.productId == order.productId && other.startedAt >= order.startedAt);

    private static IEnumerable<PendingIapOrder> OrdersOf(PlayerData player) => player.deliveredIapOrders.Concat(player.pendingIapOrders);
}
