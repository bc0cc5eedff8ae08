/*
 * Plays the whole program through its offer buttons, popups and in-level cards, and checks what is
 * left on screen after a purchase, an expiry or a payment that arrives from elsewhere. Screen
 * tests call ArriveAtHome first; its arrange callback changes configuration and offers before the
 * program starts. They then tap objects by path and run the app for a while, so that panels can
 * open and close. Pay books an order and grants it without the store's card. The title test and
 * the eight-week test work on the data alone.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Definition;
using Runtime.UI;
using Stages;
using Vantle.Service;
using static LiveOps.IDs.Offer;

namespace GameTests;

public sealed class OfferScreenTests : Shopper
{
    /// <summary>
    /// Takes its cases from the enum, so a new offer is tested without a change here. The weekend
    /// offer is left out because its popup has a buy button in each tier and no single Price/Buy.
    /// </summary>
    public static TheoryData<IDs.Offer> SingleOffers => [.. Enum.GetValues<IDs.Offer>().Except([offer_Weekend])];

    [Theory, MemberData(nameof(SingleOffers))]
    public void AnOfferIsBoughtThroughItsButtonAndGoes(IDs.Offer offer)
    {
        ArriveAtHome(10, arrange: data =>
        {
            // With a limit of one, a single purchase uses the offer up, which the last assertion
            // needs for the button to go.
            data.RemoteConfig.GetOffer(offer)!.sessionBuyLimit = 1;
            OfferStages.PutOnSale(offer);
        });
        Tap($"Button {offer}/Face");
        App.Run(1);
        Assert.True(Sees("Card/Clock"));
        Buy("Price/Buy");
        TakeRewards();
        Assert.Equal([OfferTemplates.GetShopItem(offer)!.id], Data.Store.IapIdsBought);
        Assert.False(Sees($"Button {offer}"));
    }

    [Fact]
    public void EveryOfferHasItsTitleAmongTheCommonTextsOrTheShops()
    {
        // A known text first proves that TitleOf really looks titles up; the loop below only
        // checks that a title differs from the item's name, which is what the label shows when no
        // text is found.
        Assert.Equal("FREE GIFT", TitleOf(nameof(ShopTexts.FreeGift)));
        foreach (var offer in Data.RemoteConfig.special_offers.value)
            foreach (var item in offer.shopItemIds.Select(id => DataConfigCollection.Instance.GetShopItem(id)!))
                Assert.False(TitleOf(item.name) == item.name, $"{item.name} of {offer.id} has no text");

        static string TitleOf(string name)
        {
            var label = Ui.Text("");
            ShopParts.ShowName(label, name);
            return label.Text;
        }
    }

    [Fact]
    public void AnOfferThatRunsOutClosesItsPopupAndTakesItsButton()
    {
        ArriveAtHome(16);
        Tap("Button offer_Beginner/Face");
        App.Run(1);
        // The clock jumps past the offer's end while its popup is open, and the run that follows
        // gives popup and button time to notice.
        App.Skip(3 * Day);
        App.Run(11);
        Assert.False(Panels.TopPanel is PopupSpecialOffer || Sees("Button offer_Beginner"));
    }

    [Fact]
    public void ClearingTheOffersInTheConsoleTakesTheirButtons()
    {
        ArriveAtHome(16);
        Assert.True(Sees("Button offer_Beginner"));
        DebugOptions.Current.ClearOffers();
        App.Run(.5f);
        Assert.False(Sees("Button offer_Beginner"));
    }

    [Fact]
    public void ASoldOutWeekendTierMovesToTheEnd()
    {
        ArriveAtHome(10, arrange: static _ => OfferStages.PutOnSale(offer_Weekend));
        Assert.Equal(["Tier 2", "Tier 1", "Tier 0"], OpenTiers());
        Buy("Tier 2/Card/Foot/Buy");
        // Without a name, TakeRewards goes on until no panel is left. The weekend popup is closed
        // too, so OpenTiers can tap the home button again.
        TakeRewards();
        App.Run(4);
        Assert.Equal(["Tier 1", "Tier 0", "Tier 2"], OpenTiers());
        // The card of a sold-out tier is still there to tap, but must not bring up the store's
        // payment card.
        Tap("Tier 2/Card/Foot/Buy");
        App.Run(1);
        Assert.False(Sees("PAY"));

        IEnumerable<string> OpenTiers()
        {
            Tap("Button offer_Weekend/Face");
            App.Run(1.5f);
            return App.Find("Tiers").Children.Select(static tier => tier.Name);
        }
    }

    /// <summary>The payment was on its way since an earlier start, so no screen waits for it.</summary>
    [Theory]
    [InlineData(offer_Beginner, "offer_beginner", offer_Beginner)]
    [InlineData(offer_NoAds, "no_ads_kit", offer_NoAdsBundle)]
    [InlineData(offer_NoAdsBundle_Sale, "no_ads", offer_NoAds)]
    public void APopupGoesWhenItsGoodsArePaidForElsewhere(IDs.Offer offer, string pack, IDs.Offer paid)
    {
        ArriveAtHome(16, arrange: data =>
        {
            OfferStages.PutOnSale(offer);
            // Two of the rows pay for a different no-ads product than the one on screen, so the
            // popup has to go because of what the player now owns, not because of its own buy
            // count.
            if (SpecialOfferPopups.IsNoAdsOffer(offer)) data.RemoteConfig.GetOffer(offer)!.group = "no_ads";
        });
        // Pays after 0, 6, 12 and so on up to 84 frames, fifteen rounds in all, so that the
        // payment also lands while the popup is still opening.
        for (var moment = 0; moment < 90; moment += 6)
        {
            Tap($"Button {offer}/Face");
            for (var frame = 0; frame < moment; frame++) App.Step();
            // Keeps the no-ads flag and the buy count from before the payment. They are put back
            // at the end of the round, or the next one would find no button to tap.
            var book = (Data.PlayerData.noAds, Data.Store.GetOffer(offer)!.totalBuy);
            Pay(PendingIapOrder.For(DataConfigCollection.Instance.GetShopItem(pack)!, IapGrantKind.SpecialOffer, "shop", (int)paid));
            App.Run(2);
            TakeRewards();
            Assert.False(Sees("Price/Buy"));

            (Data.PlayerData.noAds, Data.Store.GetOffer(offer)!.totalBuy) = book;
            // The two fields were written directly, so the event is raised by hand to let the home
            // screen bring the button back.
            Vantle.EventDispatcher.Raise(new SpecialOfferUpdatedEvent());
            App.Run(1);
        }
    }

    [Fact]
    public void AWeekendTierIsSoldOutAsSoonAsItIsPaidForElsewhere()
    {
        ArriveAtHome(10, arrange: static _ => OfferStages.PutOnSale(offer_Weekend));
        Tap("Button offer_Weekend/Face");
        App.Run(2);
        Pay(PendingIapOrder.For(OfferTemplates.GetShopItem(offer_Weekend, 2)!, IapGrantKind.WeekendOffer, "shop", (int)offer_Weekend));
        // Stops as soon as the weekend popup is on top again, so the tier is checked in the popup
        // that was open during the payment, not in a newly built one.
        TakeRewards(nameof(PopupWeekendOffer));
        App.Run(1);
        Assert.Contains(App.Find("Tier 2").GetAllInChildren<Label>(), static label => label.Text == "0/1 available");
        Tap("Tier 2/Card/Foot/Buy");
        App.Run(1);
        Assert.False(Sees("PAY"));
    }

    [Fact]
    public void AnOfferLeavesABoostersPopupWhenItIsPaidForElsewhere()
    {
        ArriveAtHome(25, arrange: static _ => OfferStages.PutOnSale(offer_Booster));
        PlayLevel();
        MainScreen.Replace<PopupBooster>()!.SetBoosterType(IDs.Booster.b_Magnet);
        App.Run(1);
        Assert.True(Sees("offer_Booster/Card/Foot/Buy"));
        // No frame runs between this payment and the assertion, so the card has to leave within
        // the grant itself.
        Pay(PendingIapOrder.For(OfferTemplates.GetShopItem(offer_Booster)!, IapGrantKind.SpecialOffer, "shop", (int)offer_Booster));
        Assert.False(Sees("offer_Booster"));
    }

    [Fact]
    public void ALevelStopsSellingNoAdsWhenItIsPaidForElsewhere()
    {
        ArriveAtHome(16);
        PlayLevel();
        // One popup serves all ten rounds, so it must also work when it is pushed again after
        // closing.
        var popup = PopupRemoveAds.Build();
        for (var moment = 0; moment < 60; moment += 6)
        {
            // The payment of the previous round has set the flag; cleared, it lets the popup sell
            // again.
            Data.PlayerData.noAds = false;
            Director.MainScreen.PushPanelToTop(popup);
            for (var frame = 0; frame < moment; frame++) App.Step();
            Pay(PendingIapOrder.For(DataConfigCollection.Instance.GetShopItem("no_ads_kit")!, IapGrantKind.ShopItem, "shop"));
            // Calls the handler directly, since the popup may already be leaving and out of reach
            // of a tap. Even then no payment card may open.
            popup.BtnBuy_Pressed();
            App.Run(2);
            Assert.Equal((false, null), (Sees("PAY"), Director.MainScreen.TopPanel));
        }
    }

    /// <summary>
    /// The order has to be booked first: Grant receives only a transaction and a product id, so
    /// kind and offer must come from the pending order. A new Guid for each call keeps a payment
    /// from being taken for one already granted.
    /// </summary>
    private static void Pay(PendingIapOrder order)
    {
        Data.PlayerData.BeginIapOrder(order);
        Assert.Equal(IapGrantResult.Granted, IapDeliveryService.Instance.Grant($"{Guid.NewGuid()}", order.productId, placement: null));
    }

    /// <summary>The shop sells 500, 1,100 and 2,900 coins in its three smallest heaps.</summary>
    [Fact]
    public void AWeekendTierAndAStepOfTheSaleShowTheShopsHeapForTheirCoins()
    {
        ArriveAtHome(30, arrange: static _ => OfferStages.PutOnSale(offer_Weekend));
        Tap("Button offer_Weekend/Face");
        App.Run(1.5f);
        Assert.Equal(["pile-1", "pile-2", "pile-3"], Enumerable.Range(0, 3).Select(tier => HeapIn($"Tier {tier}")));
        Tap("Close");
        App.Run(1);

        Data.EndlessSaleModel.data.stepIndex = 5;
        Tap("EndlessSaleButton/Face");
        App.Run(1);
        Assert.Equal(["pile-2", "pile-3"], new[] { HeapIn("Step 6"), HeapIn("Step 10") });

        // Fails when a card shows no heap or more than one, so a missing picture can't pass
        // unnoticed.
        string HeapIn(string card) =>
            Assert.Single(App.Find(card).GetAllInChildren<Image>(), static image => image.Sprite?.Name.StartsWith("pile-") == true).Sprite!.Name;
    }

    [Fact]
    public void AnArrivalOpensAllOffersOneAfterAnotherAndEachOnceADay()
    {
        ArriveAtHome(25, quietly: false, static data =>
        {
            data.RemoteConfig.show_menu_iap_popup_config = "5_1";
            // The last one waits for an interstitial, which never comes here.
            OfferStages.PutOnSale(offer_Booster, offer_KeepUp, offer_NoAds);
        });
        var arrivals = new List<string>();
        for (var i = 0; i < 2; i++)
        {
            var shown = new List<string>();
            // Closes one popup after another and notes their order, until something other than an
            // offer, or nothing, is on top.
            while (Panels.TopPanel is PopupSpecialOfferBase popup)
            {
                shown.Add(popup.TrackerString);
                Tap("Close");
                App.Run(1);
            }
            arrivals.Add(string.Join(',', shown));
            // Loading the home scene again on the same day is the second arrival. It must show
            // nothing, hence the empty string in the expected list.
            App.Await(Scenes.LoadAsync(Constant.SCENE_HOME_MENU));
            WaitUntilHomeHasSettled();
        }
        Assert.Equal(["Offer Beginner,Offer Booster,Offer Keep Up", ""], arrivals);
    }

    /// <summary>A player who never buys wins three levels a day for eight weeks, and sees interstitials.</summary>
    [Fact]
    public void TheShippedSheetBringsEveryOfferAndNoneEarly()
    {
        var seen = new Dictionary<IDs.Offer, int>();
        for (var level = 1; level <= 3 * 56; level++)
        {
            // Every third level starts a new day: levels 1 and 2 fall on the first, 3 to 5 on the
            // second.
            if (level % 3 == 0) KillAndRestart(Day);
            Data.PlayerModel.SetLevel(level);
            // No interstitial is really shown here, so the no-ads offers are asked for by hand at
            // each level.
            foreach (var offer in new[] { offer_NoAds, offer_NoAds_Sale, offer_NoAdsBundle, offer_NoAdsBundle_Sale })
                Data.Store.ActiveOffer(offer);
            var onSale = Data.Store.data.offers.FindAll(Data.Store.IsOfferAvailable);
            // TryAdd keeps the first level at which an offer was on sale. In the end all offers
            // must be among the keys, and the lowest value must be 16.
            foreach (var offer in onSale) seen.TryAdd(offer.id, level);
            Assert.InRange(onSale.Count, 0, 2);
            // The next restart goes on from the saved data, so the state of the offers has to be
            // written first.
            Data.SaveNow();
        }
        Assert.Equal(Enum.GetValues<IDs.Offer>(), seen.Keys.Order());
        Assert.Equal(16, seen.Values.Min());
    }
}
