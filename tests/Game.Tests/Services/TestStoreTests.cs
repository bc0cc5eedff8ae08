/*
 * Tests the payments of the test store across restarts. Open passes it a callback whose result,
 * _confirms, tells whether a payment has been taken care of. The list _delivered belongs to the
 * test and outlives the restarts.
 */
using Desktop.Store;

namespace GameTests;

public sealed class TestStoreTests : PlayerSession
{
    private readonly List<string> _delivered = [];
    private bool _confirms;

    private TestStore Open()
    {
        var store = new TestStore();
        Assert.True(App.Await(store.StartAsync(["coins_pot"], purchase =>
        {
            _delivered.Add(purchase.ProductId);
            return _confirms;
        })));
        return store;
    }

    [Fact]
    public void WhatWasPaidComesAgainUntilItIsConfirmed()
    {
        var store = Open();
        Assert.Equal("$4.99", store.Find("coins_pot")!.PriceText);
        Assert.Equal("ProductUnavailable", App.Await(store.BuyAsync("moon")));
        Assert.Equal("UserCancelled", Buy("CANCEL"));
        Assert.Empty(_delivered);
        Assert.Null(Buy("PAY"));

        KillAndRestart();
        _confirms = true;
        Open();
        KillAndRestart();
        Open();
        // The payment comes once when it is made, unconfirmed, and again at the second start,
        // where it is confirmed. The third start adds nothing.
        Assert.Equal(["coins_pot", "coins_pot"], _delivered);

        string? Buy(string answer)
        {
            var buying = store.BuyAsync("coins_pot");
            // The card with the answers needs a moment to appear.
            App.Run(1);
            App.Tap(answer);
            return App.Await(buying);
        }
    }
}
