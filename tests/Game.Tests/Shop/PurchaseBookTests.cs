/*
 * Checks on a bare PlayerData, without store or scene, which pending order a payment is matched
 * to, and which orders and granted payments are forgotten.
 */
using LiveOps.Data;

namespace GameTests;

public sealed class PurchaseBookTests
{
    private readonly PlayerData _player = new();

    [Fact]
    public void APaymentFindsItsOwnOrderBeforeAnUnpaidOne()
    {
        var paid = new PendingIapOrder { productId = "pot", transactionId = "t1" };
        var second = new PendingIapOrder { productId = "pot" };
        _player.BeginIapOrder(paid);
        _player.BeginIapOrder(new() { productId = "pot" });
        _player.BeginIapOrder(second);
        // A new order replaces an unpaid one for the same product, but not the paid one. An
        // unknown or empty transaction id then finds the unpaid order.
        Assert.Equal([paid, second], _player.pendingIapOrders);
        Assert.Equal([paid, second, second], new[] { "t1", "t2", "" }.Select(id => _player.FindIapOrder(id, "pot")));
        Assert.Null(_player.FindIapOrder("", "bag"));

        _player.MarkIapGranted("");
        _player.MarkIapGranted("t1");
        Assert.Equal([second], _player.pendingIapOrders);
        Assert.Equal((true, false), (_player.IsIapGranted("t1"), _player.IsIapGranted("")));
    }

    [Fact]
    public void OnlyOldPaymentsAndUnpaidOrdersAreForgotten()
    {
        // Marks one payment more than is kept, so just the oldest, t0, drops out.
        for (var i = 0; i <= PlayerData.MAX_GRANTED_TX_KEPT; i++) _player.MarkIapGranted($"t{i}");
        Assert.Equal((false, true), (_player.IsIapGranted("t0"), _player.IsIapGranted("t1")));

        _player.pendingIapOrders = [new() { productId = "old" }, new() { productId = "just", startedAt = 1 },
            new() { productId = "paid", transactionId = "t" }, new() { productId = "pass", kind = IapGrantKind.BattlePass }];
        // "old" began at 0 and is one second over the limit; "just" began at 1 and is exactly at
        // it, so it stays.
        _player.PurgeStaleIapOrders(PlayerData.PENDING_ORDER_TTL + 1);
        Assert.Equal(["just", "paid", "pass"], _player.pendingIapOrders.Select(static o => o.productId));
    }
}
