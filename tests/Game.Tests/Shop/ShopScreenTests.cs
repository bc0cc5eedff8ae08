/*
 * Plays the shop page, the mini shop inside a level and the popups that sell when a player runs
 * short, and checks both the goods received and the screen the player returns to. A test arrives
 * at home with the offers it needs, opens a selling place by taps, and pays through Buy, which
 * also taps the store's card. Lines reads the page from top to bottom. The no-ads tests share
 * ShowBannerEarly, because the button that removes ads is tapped once a banner is showing.
 */
using Desktop.Store;
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Pexa;
using Runtime.UI;
using Stages;
using Vantle.Service;

namespace GameTests;

public sealed class ShopScreenTests : Shopper
{
    /// <summary>
    /// Reads the scene anew at each use, in display order and without hidden lines. A ShopContent
    /// must exist by then, so the shop has to be opened first.
    /// </summary>
    private static string[] Lines =>
        [.. Scenes.FindFirst<ShopContent>()!.Owner.Children.Where(static line => line.ActiveSelf).Select(static line => line.Name)];

    [Fact]
    public void ThePageFollowsTheStoresPricesAndAnOfferLeavesWhenItIsBought()
    {
        ArriveAtHome(16);
        Store.PriceFormat = "0.00€";
        Tap("tab-shop");
        // The test store delivers its prices with a delay; the label is compared only after that,
        // and must follow the store's own format.
        App.Run(TestStore.SecondsUntilPrices);
        Assert.Equal(["offer_Beginner", "Bundle 5", "Bundle 6", "Extras", "Coins", "Coins"], Lines);
        Assert.Equal("1.99€", App.Find("offer_Beginner/Card/Foot/Buy").GetInChildren<Label>()!.Text);

        Buy("offer_Beginner/Card/Foot/Buy");
        Assert.IsType<PopupReward>(Panels.TopPanel);
        // The bought offer was the first line. It has to be gone while the reward popup still
        // covers the page.
        Assert.Equal("Bundle 5", Lines[0]);
    }

    [Fact]
    public void AVideoGivesTheFreeGift()
    {
        ArriveAtHome(10);
        var gifts = 0;
        // Counts the claims, so a gift that is given twice fails as well as one that never comes.
        Vantle.EventDispatcher.AddListener<LiveOps.Config.ClaimRewardsEvent>(_ => gifts++);
        Tap("tab-shop");
        App.Run(1);
        Tap("Free gift/Watch");
        App.Run(6);
        Tap("Ad/Close");
        App.Run(1);
        Assert.Equal((1, true), (gifts, Panels.TopPanel is PopupRewardChest));
    }

    [Fact]
    public void WhoIsShortOfCoinsAtHomeBuysSomeAndCanPay()
    {
        ArriveAtHome(10, arrange: static data => data.PlayerModel.SetCurrency(IDs.Currency.c_Live, 1, ""));
        // Without coins the first tap on Pay leads to the coins for sale. The second tap, after
        // the purchase, pays for the refill: 500 coins less its price remain.
        Data.PlayerData.coins = 0;
        Panels.ShowPanelBuyLive();
        Tap("Pay/Buy");
        Buy("Coins 1/Buy");
        App.Run(2);
        Tap("Pay/Buy");
        Assert.Equal((500 - Data.RemoteConfig.coin_in_out_config.value.refillLivePrice, true), (Coins, Data.HasFullLives));
    }

    [Fact]
    public void TheMiniShopOfALevelUnfoldsFoldsAgainAndLeadsBackToTheBoard()
    {
        ArriveAtHome(16);
        PlayLevel();
        Data.PlayerData.coins = 0;
        Director.MainScreen.ShowPopupAddBox();
        Tap("Pay/Buy");
        App.Run(1);
        // Folded, the page has three lines. "More offers" unfolds it to seven, and closing and
        // reopening it must start folded again.
        Assert.Equal(["Coins", "Bundle 5", "More offers"], Lines);
        Tap("More offers");
        App.Run(1);
        Assert.Equal(["offer_Beginner", "Coins", "Bundle 5", "Coins", "Bundle 6", "Extras", "More offers"], Lines);

        Tap("PanelShop/Content/Close");
        App.Run(.5f);
        Tap("Pay/Buy");
        App.Run(1);
        Assert.Equal(["Coins", "Bundle 5", "More offers"], Lines);
        Buy("Coins 1/Buy");
        // All 500 coins are still there and no panel is left: the purchase leads back to the board
        // without paying for the box by itself.
        Assert.Equal((500, 0), (Coins, Director.MainScreen.StackCount));
    }

    [Fact]
    public void TheKeepUpOfferContinuesALostLevel()
    {
        ArriveAtHome(17, arrange: static _ => OfferStages.PutOnSale(IDs.Offer.offer_KeepUp));
        PlayLevel();
        var before = Coins;
        PlayToLose();
        WaitFor("PopupContinue");
        App.Run(1);
        Buy("offer_KeepUp/Card/Foot/Buy");
        App.RunUntil(static () => !Director.IsGameEnded, limit: 5); // the new box may close first
        // The offer brings 700 coins, and the level goes on with no popup left over it.
        Assert.Equal((before + 700, null), (Coins, Director.MainScreen.TopPanel));
    }

    [Fact]
    public void TheBattlePassContinuesALostLevelWhenNoKeepUpOfferIsShown()
    {
        ArriveAtHome(BattlePassStages.Level);
        PlayLevel();
        // ArriveAtHome leaves no event on but the endless sale, so the pass is switched on
        // afterwards. The segment and the flag below then keep the keep-up offer away, which
        // leaves the pass as the way to continue.
        Data.DataCollection.battlePass.BPRemoteCfg.enabled = true;
        BattlePassStages.Reach(Data, rung: 2);
        Data.PlayerData.currentUserSegmentGroupIndex = IDs.UserSegment.us_Ads;
        Data.UserSegmentConfig.show_popup_keep_up_offer = false;
        PlayToLose();
        WaitFor("PopupContinue");
        App.Run(1);
        // The counter is recognised by its sorting order alone, so this lookup has to follow if
        // that number changes on the screen.
        var coinCounter = Director.MainScreen.Owner.GetAllInChildren<Canvas>().First(static canvas => canvas.SortingOrder == 200);
        Tap("Get pass");
        App.Run(1);
        Assert.False(coinCounter.OverrideSorting); // lifted, it hides the close button
        Tap("PopupBattlePassSale/Content/Close");
        App.Run(1);
        Assert.True(coinCounter.OverrideSorting);

        Tap("Get pass");
        App.Run(1);
        Buy("Buy market pass");
        App.Run(2);
        Assert.IsType<PopupBattlePassActivate>(Director.MainScreen.TopPanel);
        Tap("PopupBattlePassActivate/Content/Continue");
        App.Run(2);
        Assert.Equal((8, false, null), (Data.PlayerData.MaxLive, Director.IsGameEnded, Director.MainScreen.TopPanel));
    }

    [Fact]
    public void TheBoosterOfferClosesItsPopupAndFillsTheDock()
    {
        ArriveAtHome(25, arrange: static _ => OfferStages.PutOnSale(IDs.Offer.offer_Booster));
        // With none in stock, a tap on the booster opens its popup instead of using one. The label
        // "2" at the end shows the goods reached the dock.
        Data.SetBooster(IDs.Booster.b_Magnet, 0, "test");
        PlayLevel();
        var button = Scenes.FindAll<BoosterButton>().Single(static button => button.Type == IDs.Booster.b_Magnet);
        Tap(button.Name);
        App.Run(1);
        Buy("offer_Booster/Card/Foot/Buy");
        Assert.Null(Director.MainScreen.TopPanel);
        Assert.Contains(button.Owner.GetAllInChildren<Label>(), static label => label.Text == "2");
    }

    [Fact]
    public void NoAdsTakesBannerAndInterstitialsAtOnceAndForGoodButLeavesTheVideos()
    {
        ArriveAtHome(16, arrange: ShowBannerEarly);
        PlayLevel();
        App.RunUntil(static () => IGlobalService<IAdService>.Global!.IsBannerShowing);
        Tap("Remove ads");
        App.Run(1);
        Buy("Price/Buy");
        AssertNoAds();

        // The second start has only the saved data to go by, so it shows that the purchase lasts.
        KillAndRestart();
        ArriveAtHome(16, arrange: ShowBannerEarly);
        Tap("tab-shop");
        App.Run(1);
        Assert.False(Sees("Cards/No ads"));
        Tap("tab-home");
        App.Run(1);
        PlayLevel();
        AssertNoAds();
        // A rewarded video must still open for a player who has bought no ads.
        AdsManager.ShowRewardVideo(null, "test");
        WaitFor("Ad");

        void AssertNoAds()
        {
            // Ignores the interval between ads, so that a missing interstitial is due to the
            // purchase and not to the waiting time.
            AdsManager.ShowInterstitial(null, "test", "test", ignore_ads_interval: true);
            App.Run(2);
            Assert.Equal((false, false, false), (Sees("Banner"), Sees("Ad"), Sees("Remove ads")));
            Assert.False(IAPManager.Instance.processing);
        }
    }

    [Fact]
    public void NoAdsHasOnePriceAtATime()
    {
        ArriveAtHome(16, arrange: static data =>
        {
            ShowBannerEarly(data);
            OfferStages.PutOnSale(IDs.Offer.offer_NoAds_Sale);
        });
        Tap("tab-shop");
        App.Run(1);
        Assert.Equal((true, false), (Sees("offer_NoAds_Sale"), Sees("Cards/No ads")));
        Tap("tab-home");
        App.Run(1);
        PlayLevel();
        App.RunUntil(static () => IGlobalService<IAdService>.Global!.IsBannerShowing);
        Assert.Equal("$2.99", PriceInLevel());

        // Four days end the sale while its popup is open. The popup must close by itself, and the
        // next one asks the usual price.
        App.Skip(4 * 24 * 3600);
        App.Run(2);
        Assert.False(Sees("Price/Buy"));
        Assert.Equal("$4.99", PriceInLevel());
        Buy("Price/Buy");
        // The purchase at the usual price gives no ads, but must not count as a purchase of the
        // expired sale.
        Assert.Equal((true, 0), (Data.IsRemoveAds, Data.Store.GetOffer(IDs.Offer.offer_NoAds_Sale)!.totalBuy));

        // Leaves the popup open; the expiry check and the purchase after it both rely on that.
        string PriceInLevel()
        {
            Tap("Remove ads");
            App.Run(1);
            return App.Find("Price/Buy").GetInChildren<Label>()!.Text;
        }
    }

    [Fact]
    public void TheShopSellsNoAdsAtItsUsualPriceWheneverThereIsNoSale()
    {
        ArriveAtHome(16, arrange: static _ => OfferStages.PutOnSale(IDs.Offer.offer_NoAds_Sale));
        Tap("tab-shop");
        App.Run(1);
        // The turns add up: five days before the start of the sale, back at its start, then four
        // days later, when it has ended. Exactly one of the two cards is visible each time.
        foreach (var (days, isOnSale) in new[] { (-5, false), (5, true), (4, false) })
        {
            TurnClock(days * Day);
            App.Run(1);
            Assert.Equal((isOnSale, !isOnSale), (Sees("offer_NoAds_Sale"), Sees("Cards/No ads")));
        }
    }

    /// <summary>
    /// Lowers the banner level in all segments, so it doesn't matter which one the player is in.
    /// Passed as arrange, it takes effect before the program starts.
    /// </summary>
    private static void ShowBannerEarly(DataManager data)
    {
        foreach (var segment in data.RemoteConfig.user_segment_config.value.configs) segment.banner_level = 1;
    }
}
