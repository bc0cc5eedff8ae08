namespace LiveOps;

/// <summary>What was paid for on this machine, noted before a cloud copy replaces the player's record.</summary>
internal sealed class LocalPurchases(PlayerData local)
{
    private readonly PendingIapOrder[] _orders = [.. local.deliveredIapOrders, .. local.pendingIapOrders];
    private readonly string[] _grantedIds = [.. local.grantedTransactionIds];
    private readonly bool _noAds = local.noAds;

    /// <summary>Orders that the imported record has never seen become pending again, so the ledger grants their goods into it.</summary>
    public void CarryInto(PlayerData imported)
    {
        foreach (var order in _orders)
        {
            if (!order.IsPaid) imported.BeginIapOrder(order);
            else if (!Knows(imported, order.transactionId)) imported.pendingIapOrders.Add(order);
        }
        imported.grantedTransactionIds.InsertRange(0, Array.FindAll(_grantedIds, id => !Knows(imported, id)));
        imported.noAds |= _noAds;
    }

    private static bool Knows(PlayerData player, string transactionId) =>
        player.IsIapGranted(transactionId) || player.pendingIapOrders.Exists(order => order.transactionId == transactionId);
}
