/*
 * Tests that a payment turns into goods exactly once, whatever comes between. A purchase notes an
 * order in pendingIapOrders and goes to the test store, whose behaviour a TestStoreAnswer sets.
 * The payment comes back through IAPManager.ProcessPurchase to the ledger, which grants the goods;
 * the store keeps the payment until it is confirmed, and Unconfirmed counts those it still has.
 * KillAndRestart drops what was not saved, and StartShop then picks up open orders and payments.
 * Coins are therefore often compared after a restart, too.
 */
using Desktop.Store;
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Vantle;
using Vantle.Service;

namespace GameTests;

public sealed class LedgerTests : ShopSession
{
    /// <summary>
    /// What the ledger hands to the screens that began a purchase. Goods that no screen waits for
    /// go to the delayed delivery instead.
    /// </summary>
    private readonly List<RewardConfig[]> _shown = [];

    [Fact]
    public void ATransactionThatComesTwiceIsGrantedOnceAlsoBeforeTheLedgerHasStarted()
    {
        var purchase = new StorePurchase(new("coins_plate", "", 1, "USD", "") { TransactionId = "t1" });
        var reported = 0;
        var before = Coins;
        IAPManager.Instance.RegisterOnPurchaseSuccess(_ => reported++);
        // The ledger has not started, so the answer is Pending and the store would keep the
        // payment. The repetition must not queue a second grant.
        Assert.Equal(PurchaseProcessingResult.Pending, IAPManager.Instance.ProcessPurchase(purchase));
        Assert.Equal(PurchaseProcessingResult.Pending, IAPManager.Instance.ProcessPurchase(purchase));
        StartShop();
        // Reading the delayed delivery also empties it, so a second reading finds nothing.
        Assert.Equal(500, Ledger.ConsumeDelayedDelivery().Single().value);
        Assert.Empty(Ledger.ConsumeDelayedDelivery());

        KillAndRestart();
        StartShop();
        // The ledger knows the transaction from its saved data. It answers Complete, so that the
        // store stops offering it, and grants nothing.
        Assert.Equal(PurchaseProcessingResult.Complete, IAPManager.Instance.ProcessPurchase(purchase));
        Assert.Equal(
            new { Coins = before + 500, Reported = 1, HasDelayedDelivery = false },
            new { Coins, Reported = reported, Ledger.HasDelayedDelivery });
    }

    [Theory]
    [InlineData("coins_pot", 3400, 2), InlineData("coins_plate", 1000, 1)]
    public void TwoPurchasesAtOnceAreBothGranted(string second, int coins, int shownByScreens)
    {
        // The store asks with a card for each purchase, so both orders are open before the first
        // is paid. A pot and a plate bring 2900 + 500 = 3400 coins, two plates 1000.
        StartShop(TestStoreAnswer.Ask);
        var before = Coins;
        Ledger.BeginPurchase(Order("coins_plate"), _shown.Add);
        Ledger.BeginPurchase(Order(second), _shown.Add);
        for (var card = 0; card < 2; card++)
        {
            App.Run(1);
            App.Tap("PAY");
        }
        App.Run(1);
        // With two different products each screen gets its goods. With the same product twice only
        // one screen is served, and the other goods wait in the delayed delivery. The coins are
        // granted in both cases.
        Assert.Equal((shownByScreens, shownByScreens == 1), (_shown.Count, Ledger.HasDelayedDelivery));
        // The second purchase must not leave the game halted or the loading screen up after the
        // first has ended.
        Assert.Equal((1, false), (Time.Scale, MasterUIRoot.Instance.IsLoadingIAPShowing));

        KillAndRestart();
        StartShop();
        Assert.Equal((before + coins, 0), (Coins, Unconfirmed));
    }

    [Fact]
    public void ListenersThatThrowNeitherCutNorRepeatAGrant()
    {
        ExpectError("broken listener");
        StartShop();
        var before = (Coins, Data.GetBoosters(IDs.Booster.b_Magnet));
        // The three listeners throw at different points: when the coins change, when the purchase
        // is announced, and when the screen gets its goods. None may stop the grant or keep the
        // payment from being confirmed.
        EventDispatcher.AddListener<CurrencyChangedEvent>(static _ => throw new InvalidDataException("broken listener"));
        IAPManager.OnIAPSucceed += static (_, _) => throw new InvalidDataException("broken listener");
        Ledger.BeginPurchase(Order("kit_cook"), static _ => throw new InvalidDataException("broken listener"));
        App.Run(1);
        Assert.False(MasterUIRoot.Instance.IsLoadingIAPShowing);

        KillAndRestart();
        StartShop();
        // The kit holds 1000 coins and 3 magnets. More after the restart would mean a repeated
        // grant, less a grant that was cut off.
        Assert.Equal((before.Item1 + 1000, before.Item2 + 3), (Coins, Data.GetBoosters(IDs.Booster.b_Magnet)));
        // Neither count can be negative, so a sum of 0 means that both are 0.
        Assert.Equal(0, Unconfirmed + Data.PlayerData.pendingIapOrders.Count);
    }

    [Fact]
    public void AChangeThatFailsHalfWayLeavesNoTrace()
    {
        var before = Coins;
        var heard = 0;
        EventDispatcher.AddListener<CurrencyChangedEvent>(_ => heard++);
        Assert.Throws<InvalidDataException>(() => Data.Transact<int>(static () =>
        {
            Data.AddCoins(50, "group", "placement");
            // A save inside the transaction must not reach the disk before the whole change has
            // succeeded; the restart below checks that. Listeners are not told of the coins
            // either, since these are taken back.
            Data.SaveNow();
            throw new InvalidDataException();
        }));
        Assert.Equal((before, 0), (Coins, heard));
        KillAndRestart();
        Assert.Equal(before, Coins);
    }

    /// <summary>Home counts hammers and wands for the first time, and finds a few free ones. Levels sell bundles before that.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void WhoeverBuysHammersAndWandsEarlyHasTheFreeOnesToo(bool isPaidLate)
    {
        // The usual way counts first and buys afterwards. The other way buys before anything was
        // counted and must end with the same numbers, also when the payment arrives at a later
        // start.
        var usual = BuyBundle(counts: true, isPaidLate: false);
        Assert.Equal(usual, BuyBundle(counts: false, isPaidLate));

        (int Hammers, int Wands) BuyBundle(bool counts, bool isPaidLate)
        {
            StartAnew(Time.UtcNow);
            // This reading has an effect: the first count is what hands out the free ones.
            if (counts) Count();
            StartShop(isPaidLate ? TestStoreAnswer.Silent : TestStoreAnswer.Pay);
            Buy(Order("kit_market"));
            // The silent store took no payment, so it is put into the store's file by hand. The
            // next StartShop finds it there along with the saved order.
            if (isPaidLate) new TestStoreFile().TryAdd("t1", "kit_market");
            KillAndRestart();
            StartShop();
            return Count();
        }

        static (int, int) Count() => (Data.PlayerModel.GetPowerUp(IDs.PowerUp.p_Hammer), Data.PlayerModel.GetPowerUp(IDs.PowerUp.p_Wand));
    }

    [Fact]
    public void ADamagedOrderIsKeptAndTriedAtEveryStart()
    {
        ExpectError("ShopItemConfig id=999");
        StartShop();
        var before = Coins;
        var order = Order("coins_plate");
        // No row of the sheet has this id, so the grant fails.
        order.shopItemId = 999;
        Buy(order);
        // No coins came, yet the store has its confirmation: from here on the saved order alone
        // stands for the payment and must not be lost.
        Assert.Equal((before, 0), (Coins, Unconfirmed));

        KillAndRestart();
        StartShop();
        // One attempt was made at the purchase and one at this start.
        Assert.Equal(2, Data.PlayerData.pendingIapOrders.Single().attempts);
        // With a valid id the same order goes through, gives its 500 coins and leaves the list.
        Data.PlayerData.pendingIapOrders[0].shopItemId = 1;
        Ledger.RetryPendingOrders();
        Assert.Equal((before + 500, 0), (Coins, Data.PlayerData.pendingIapOrders.Count));
    }

    [Fact]
    public void APaidOrderOfAnUnknownKindStillGivesWhatTheSheetSells()
    {
        StartShop();
        var before = Coins;
        var order = Order("coins_plate", (IapGrantKind)99);
        // The transaction id marks the order as paid, so the next start tries to grant it without
        // hearing from the store.
        order.transactionId = "t1";
        Data.PlayerData.pendingIapOrders.Add(order);
        Data.SaveNow();
        // The first start grants by the product's row in the sheet, since the kind is of no help.
        // The second shows that this happens once.
        for (var start = 0; start < 2; start++)
        {
            KillAndRestart();
            StartShop();
            Assert.Equal((before + 500, 0), (Coins, Data.PlayerData.pendingIapOrders.Count));
        }
    }

    [Theory]
    [InlineData("moon"), InlineData("battle_pass")]
    public void APaymentThatNoOrderExplainsStaysWithTheStore(string productId)
    {
        // The payment lies with the store but no order was noted. "moon" is not sold at all, and
        // for a pass the product alone does not suffice. Confirming such a payment would lose it,
        // so it stays, with a warning. A plain shop item such as coins_plate is delivered even
        // without an order.
        new TestStoreFile().TryAdd("t1", productId);
        StartShop();
        Assert.Equal((1, false), (Unconfirmed, Ledger.IsAlreadyGranted("t1")));
        Assert.Contains($"[IAP] unknown product {productId} tx=t1", Logged(LogLevel.Warning));
    }

    [Theory]
    [InlineData(TestStoreAnswer.Cancel, "", 0)]
    [InlineData(TestStoreAnswer.Fail, "", 0)]
    [InlineData(TestStoreAnswer.Silent, "is not answering", 0)]
    [InlineData(TestStoreAnswer.Defer, "on its way", 500)]
    public void APurchaseWithoutGoodsEndsWithAFreeScreenAndAMessageIfThePlayerMustWait(
        TestStoreAnswer answer, string message, int coinsLater)
    {
        StartShop(answer);
        var before = Coins;
        Ledger.BeginPurchase(Order("coins_plate"), _shown.Add);
        Assert.True(MasterUIRoot.Instance.IsLoadingIAPShowing);
        // Also a store that stays silent must release the screen within 21 seconds.
        App.RunUntil(static () => !IAPManager.Instance.processing, limit: 21);
        // A cancelled or failed purchase ends without words. The player gets a message when the
        // store is silent or the payment is still on its way.
        if (message.Length > 0) Assert.Contains(message, ToastText);
        else Assert.Equal("", ToastText);
        Assert.Equal((false, before), (MasterUIRoot.Instance.IsLoadingIAPShowing, Coins));

        App.Run(TestStore.SecondsOfDeferral + 1);
        // Only the deferred payment brings goods later, and they still reach the screen that began
        // the purchase.
        Assert.Equal((before + coinsLater, coinsLater > 0, 0), (Coins, _shown.Count == 1, Unconfirmed));
    }

    [Fact]
    public void GoodsAreNotSoldAgainWhileAPaymentForThemIsPending()
    {
        StartShop(TestStoreAnswer.Defer);
        // The ultimate pass is refused because the plain one is on its way, and the second plate
        // because of the first. Of four tries two orders remain.
        foreach (var pack in (string[])["battle_pass", "battle_pass_ultimate", "coins_plate", "coins_plate"])
        {
            Ledger.BeginPurchase(Order(pack, pack.StartsWith("battle") ? IapGrantKind.BattlePass : IapGrantKind.ShopItem), _shown.Add);
            App.Run(1);
        }
        Assert.Equal(["battle_pass", "coins_plate"], Data.PlayerData.pendingIapOrders.Select(static order => order.productId));
        Assert.Contains("on its way", ToastText);
        App.Run(TestStore.SecondsOfDeferral + 1);
        // Once the deferred payments have arrived, nothing blocks a new purchase.
        Assert.Empty(Data.PlayerData.pendingIapOrders);
    }

    [Fact]
    public void NobodyBuysNoAdsAPassOrAnOfferTwiceWhileThePaymentIsPending()
    {
        App.Step();
        // These are the goods that make sense once: rows with a limit of 1, those that remove ads,
        // and the passes.
        var packs = Sheets.shopItems.Where(static row => row.limit == 1 || row.RemovesAds() || IsPass(row)).ToList();
        Assert.NotEmpty(packs);
        foreach (var first in packs)
        {
            StartAnew(Time.UtcNow);
            StartShop(TestStoreAnswer.Defer);
            // Each pack gets its turn to be bought first, followed by the whole list, which
            // contains it again. A new game for each round keeps the orders of the last one out.
            ShopItemConfig[] wanted = [first, .. packs];
            foreach (var row in wanted) Buy(Order(row.PackId, IsPass(row) ? IapGrantKind.BattlePass : IapGrantKind.ShopItem));
            // Packs that remove ads share one key and so do the passes; other packs stand for
            // themselves. DistinctBy keeps the first of each key, which is the order that came
            // first and blocked the rest.
            Assert.Equal(
                wanted.DistinctBy(static row => row.RemovesAds() ? "no ads" : IsPass(row) ? "pass" : row.PackId).Select(static row => row.PackId),
                Data.PlayerData.pendingIapOrders.Select(static order => order.productId));
        }

        static bool IsPass(ShopItemConfig row) => row.PackId.StartsWith("battle_pass");
    }

    [Fact]
    public void AnOrderThatWasNeverPaidKeepsNothingFromBeingSold()
    {
        StartShop(TestStoreAnswer.Cancel);
        Buy(Order("no_ads"));
        KillAndRestart();
        StartShop();
        Buy(Order("no_ads_kit"));
        // The kit was sold and delivered, so its order is gone. What is left is the cancelled
        // order, which stays in the list but does not count as a payment on its way.
        Assert.Equal((true, "no_ads"), (Data.IsRemoveAds, Data.PlayerData.pendingIapOrders.Single().productId));
    }

    [Fact]
    public void APaymentThatTakesMonthsBringsAllThatWasOrdered()
    {
        // One order of each kind. The store stays silent, so they are saved without a payment, and
        // the payments are handed in by hand further down.
        PendingIapOrder[] orders =
        [
            Order("battle_pass", IapGrantKind.BattlePass),
            Order("sale_step_1", IapGrantKind.EndlessSale),
            Order("offer_beginner", IapGrantKind.SpecialOffer, IDs.Offer.offer_Beginner),
            Order("weekend_small", IapGrantKind.WeekendOffer, IDs.Offer.offer_Weekend),
            Order("coins_plate"),
        ];
        Data.PlayerModel.SetLevel(30);
        Data.Store.data.offers.Add(new() { id = IDs.Offer.offer_Weekend });
        StartShop(TestStoreAnswer.Silent);
        foreach (var order in orders) Buy(order);
        // The clock goes 100 days ahead and then 50 back. Neither the age of an order nor a clock
        // that runs backwards may remove it.
        foreach (var days in (int[])[100, -50])
        {
            KillAndRestart(days * Day);
            StartShop();
        }

        var before = Coins;
        foreach (var order in orders)
        {
            // The product's id serves as transaction id as well, which gives each payment a
            // different one.
            var product = new StoreProduct(order.productId, "", 1, "USD", "") { TransactionId = order.productId };
            Assert.Equal(PurchaseProcessingResult.Complete, IAPManager.Instance.ProcessPurchase(new(product)));
        }
        Assert.Equal((true, 4), (Data.DataCollection.battlePass.IsPremiumUnlocked, Data.EndlessSaleModel.StepNumber));
        Assert.Equal((1, 1), (TimesBought(IDs.Offer.offer_Beginner), TimesBought(IDs.Offer.offer_Weekend)));
        // The sale step brings 60 + 500 coins, the beginner's offer 900, the weekend offer 500 and
        // the plate 500, together 2460. The pass adds none.
        Assert.Equal(before + 60 + 500 + 900 + 500 + 500, Coins);

        static int? TimesBought(IDs.Offer offer) => Data.Store.GetOffer(offer)?.totalBuy;
    }

    [Fact]
    public void APaymentStaysWithTheStoreWhileTheDiskRefusesItsGoods()
    {
        AllowErrors();
        StartShop();
        var before = Coins;
        // Saved while the disk still works, so that the restart below comes back to this sum.
        Data.SaveNow();
        // The path treats a file as a folder and cannot be opened. From here on nothing is saved.
        Preferences.Open(Files.InData(Path.Combine("preferences.db", "no folder")));
        Buy(Order("coins_plate"));
        // Restoring offers the same payment again. It must not be granted twice in memory, nor
        // confirmed while the goods are not on disk.
        IAPManager.Instance.Restore(static (_, _) => { });
        Assert.Equal((before + 500, 1), (Coins, Unconfirmed));

        KillAndRestart();
        // The kill took the unsaved coins. Because the store still has the payment, the next start
        // can deliver them, this time to a disk that works.
        Assert.Equal(before, Coins);
        StartShop();
        Assert.Equal((before + 500, 0), (Coins, Unconfirmed));
    }

    [Fact]
    public void AHandlerThatWritesNothingLaterCompletesAPurchaseWithItsGrant()
    {
        StartShop();
        // The handler replaces the ledger and has no saving step to wait for, so Granted is enough
        // to answer Complete at once.
        IAPManager.Instance.SetPurchaseHandler(new PlainHandler());
        var purchase = new StorePurchase(new("coins_plate", "", 1, "USD", "") { TransactionId = "t1" });
        Assert.Equal(PurchaseProcessingResult.Complete, IAPManager.Instance.ProcessPurchase(purchase));
    }

    private sealed class PlainHandler : IIapPurchaseHandler
    {
        public bool IsReady => true;
        public bool IsAlreadyGranted(string transactionId) => false;
        public IapGrantResult Grant(string transactionId, string productId, string? placement) => IapGrantResult.Granted;
    }

    [Fact]
    public void RestoringDeliversWhatTheStoreStillKeeps()
    {
        new TestStoreFile().TryAdd("t1", "coins_plate");
        new TestStoreFile().TryAdd("t2", "no_ads");
        var row = Sheets.GetShopItem("coins_plate")!;
        // Without its row the plate is an unknown product at the start, and its payment stays with
        // the store. The row comes back below, and Restore must then deliver it.
        Sheets.shopItems.Remove(row);
        StartShop();
        var before = Coins;
        Sheets.shopItems.Add(row);
        var restored = false;
        IAPManager.Instance.Restore((success, _) => restored = success);
        Assert.Equal(
            new { Restored = true, Processing = false, Coins = before + 500, Unconfirmed = 0 },
            new { Restored = restored, Processing = IAPManager.Instance.processing, Coins, Unconfirmed });
        Assert.Equal(500, Ledger.ConsumeDelayedDelivery().Single().value); // nothing flies home for freedom from ads
    }

    [Fact]
    public void APlayerMayThinkAsLongAsHeLikesAndNoReceiptIsLogged()
    {
        // With logging on, a receipt that slipped into a message would show up in the log.
        Vantle.Debug.Enabled = true;
        StartShop(TestStoreAnswer.Ask);
        string? receipt = null;
        IAPManager.OnIAPSucceed += (_, purchase) =>
        {
            receipt = purchase.Product.Receipt;
            // Writes the purchase as text, which must leave out the receipt and its token.
            Log.Info($"Bought {purchase}");
        };
        Ledger.BeginPurchase(Order("coins_plate"), _shown.Add);
        // Thirty seconds are more than a silent store is given. While the card is open, the
        // purchase must not be given up.
        App.Run(30);
        Assert.True(IAPManager.Instance.processing);
        App.Tap("PAY");
        App.Run(1);
        Assert.Single(_shown);
        Assert.Contains("purchaseToken", receipt);
        Assert.DoesNotContain(Logged(LogLevel.Info), static line => line.Contains("token", StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void BeforeTheStoreIsReadyPricesComeFromTheLastRunAndNothingIsSold()
    {
        StartShop();
        Store.PriceFormat = "0.00€";
        // The store delivers its prices some time after the start, here in the format set above.
        App.Run(TestStore.SecondsUntilPrices);
        Assert.Equal(4.99m, IAPManager.Instance.GetProductLocalizedPrice("coins_pot", out var first, out var last));
        // The price begins with a digit, so there is a blank for the sign in front and the euro
        // sign for the one behind. An unknown product has no price.
        Assert.Equal((' ', '€', null), (first, last, IAPManager.Instance.GetProductLocalizedPrice("moon")));
        Data.SaveNow();

        KillAndRestart();
        // The shop has not been started in this run, so the text comes from what the last run
        // saved. An order is turned down with a message and leaves nothing in progress.
        Assert.Equal("4.99€", IAPManager.Instance.GetProductLocalizedPrice("coins_pot"));
        Buy(Order("coins_pot"));
        Assert.Equal((ShopTexts.StoreNotReady.Get(), false), (ToastText, IAPManager.Instance.processing));
    }

    /// <summary>A quarter off, as the stores of several countries write it. Some prices had a digit more.</summary>
    [Theory]
    [InlineData("$3.99", "$5.32"), InlineData("$4.20", "$5.60"), InlineData("CHF 14.99", "CHF 19.99"), InlineData("R$ 14,99", "R$ 19,99")]
    [InlineData("14,99 €", "19,99 €"), InlineData("899,99 TL", "1199,99 TL"), InlineData("1 499,00 kr", "1 998,67 kr")]
    [InlineData("₫350.000", "₫466.667"), InlineData("¥900", "¥1200"), InlineData("KWD 0.300", "KWD 0.400")]
    [InlineData("\u200f14.99 ₪ (2)", "\u200f19.99 ₪ (2)"), InlineData("١٤٫٩٩ ر.س", ""), InlineData("Free", "")]
    public void APriceBeforeTheDiscountIsWrittenLikeThePresentOne(string now, string before) =>
        Assert.Equal(before, PriceLabel.BeforeDiscount(now, 25));
}
