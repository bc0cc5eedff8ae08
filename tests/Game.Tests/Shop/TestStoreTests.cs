/*
 * Runs purchases through the TestStore inside the running app and checks what its listener hears
 * and what happens to the game's clock. A purchase starts in code, a frame run brings up the
 * dialog, and a button or key answers it. The listener belongs to the test and outlives
 * KillAndRestart, so stores opened one after another write to the same list.
 */
using Desktop.Store;

namespace GameTests;

public sealed class TestStoreTests : PlayerSession
{
    private readonly Listener _listener = new();

    private sealed class Listener : IStoreListener
    {
        public readonly List<string> Heard = [];
        /// <summary>
        /// Pending leaves a purchase unconfirmed, so the store reports it again after a restart;
        /// Complete ends that.
        /// </summary>
        public PurchaseProcessingResult Answer = PurchaseProcessingResult.Pending;

        public void OnInitialized(IStoreService controller, IStoreExtensions? extensions) { }
        public void OnInitializeFailed(InitializationFailureReason error) => Heard.Add($"{error}");
        public void OnInitializeFailed(InitializationFailureReason error, string? message) => Heard.Add($"{error}");
        public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason failureReason) => Heard.Add($"{failureReason}");
        public void OnPurchaseFailed(StoreProduct product, PurchaseFailureDescription failure) => Heard.Add($"{failure.Reason}");

        public PurchaseProcessingResult ProcessPurchase(StorePurchase purchaseEvent)
        {
            Heard.Add(purchaseEvent.ProductId);
            return Answer;
        }
    }

    private TestStore Open()
    {
        var store = new TestStore();
        store.Initialize(_listener, new Dictionary<string, ProductType> { ["coins_pot"] = ProductType.Consumable });
        App.Run(1);
        return store;
    }

    [Theory]
    [InlineData("PAY", "Ad/Close"), InlineData("Ad/Close", "PAY")]
    public void TheGameGoesOnAfterTheLastThatHeldIt(string first, string second)
    {
        var store = Open();
        Desktop.Ads.TestAdScreen.Watch(Pexa.EAdFormat.Interstitial, static () => { });
        store.InitiatePurchase("coins_pot");
        App.Run(1);
        App.Find(first).Get<Button>()!.Click();
        App.Run(.5f);
        // The ad and the purchase dialog both hold the clock at 0, and closing either one first
        // must not release it for the other.
        Assert.Equal(0, Time.Scale);
        App.Find(second).Get<Button>()!.Click();
        App.Run(.5f);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void WhatWasPaidComesAgainUntilItIsConfirmed()
    {
        var store = Open();
        // Open has already run one second, and the price is still empty.
        Assert.Equal("", store.Find("coins_pot")!.PriceText);
        App.Run(TestStore.SecondsUntilPrices);
        Assert.Equal("$4.99", store.Find("coins_pot")!.PriceText);
        store.InitiatePurchase("moon");
        Buy(() => App.Tap("CANCEL"));
        Buy(() => App.PressKey(Key.Escape));
        Buy(() => App.Tap("PAY"));

        KillAndRestart();
        _listener.Answer = PurchaseProcessingResult.Complete;
        Open();
        KillAndRestart();
        Open();
        // "moon" is not in the catalogue, cancel and Escape both count as UserCancelled, and PAY
        // gives the first "coins_pot". The second comes from the next store, as the first was left
        // Pending; the third store adds nothing, since Complete confirmed it.
        Assert.Equal(["ProductUnavailable", "UserCancelled", "UserCancelled", "coins_pot", "coins_pot"], _listener.Heard);

        void Buy(Action answer)
        {
            store.InitiatePurchase("coins_pot");
            App.Run(1);
            answer();
            App.Run(.1f);
        }
    }
}
