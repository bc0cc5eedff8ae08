/*
 * Checks the order of events when the player arrives at the home screen: gains fly to their
 * counters, Play wakes up, and popups take turns. A test comes home through Arrive or a stage, or
 * through AtHome.Open with a callback that prepares the saved data; WinAndComeBack then adds the
 * gains of a level. After that it steps frames until a condition holds, because the button, the
 * counters and Panels.TopPanel change over time.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Stages;
using Vantle;
using Vantle.Service;

namespace GameTests;

public sealed class ArrivalTests : HomeSession
{
    /// <summary>
    /// Makes the changes of a won level directly in the data, without playing it. ComeBackAfter
    /// runs them as what happened away from home, so the stars and coins are still to be shown on
    /// the return.
    /// </summary>
    private void WinAndComeBack(int level) => ComeBackAfter(() =>
    {
        Data.PlayerModel.SetLevel(level + 1);
        Data.AddStars(20);
        Data.AddCoins(40, "", "");
        EventDispatcher.Raise(new LevelWonEvent("Normal"));
    });

    [Theory]
    [InlineData(4), InlineData(48)]
    public void PlaySleepsUntilAUsualWinHasFlownInAndAnswersSoonAfterHomeAppears(int level)
    {
        if (level == 48) HomeStages.FullMarket.Show();
        else Arrive(level);
        App.RunUntil(static () => Home.IsReady, limit: 10);
        WinAndComeBack(level);
        var start = Time.Now;
        App.RunUntil(static () => Home.HaveFlyInsBegun);
        Assert.False(IsPlayLit(), "It falls asleep before the player's eyes");
        // Both taps fall into the sleep. They must neither open a panel now nor be kept for later,
        // which the check .3 seconds on would reveal.
        foreach (var name in new[] { "Play", "Settings" }) App.Tap(name, allowOthers: true);
        App.Run(.3f);
        Assert.Equal((null, false), (Panels.TopPanel, IsPlayLit()));

        // The tap is tried again until it gets through, so the time measured below is the first
        // moment at which Play answers.
        App.RunUntil(() => TryTap("Play"), limit: 10);
        Assert.InRange(Time.Now - start, 1.5, 2.45); // the cover hides the first fifth of a second
        Assert.Equal(Data.PlayerData.coins, ShownCoins);
        App.Run(.5f);
        Assert.Equal((typeof(PopupStartGame), true), (Panels.TopPanel?.GetType(), IsPlayLit()));

        bool IsPlayLit() => App.Find("Play").Get<Image>()!.Color == Color.White;
    }

    [Fact]
    public void APressOnPlayThatBeginsInItsSleepCountsWhenItWakesMeanwhile()
    {
        AtHome.Open(12, OfferStages.KeepQuiet);
        var play = App.Find("Play");
        App.RunUntil(static () => Home.TakesTaps);
        // Home already takes taps while Play still sleeps. The press has to begin in this gap, or
        // the test would show nothing about waking under a finger.
        Assert.False(play.Get<Button>()!.IsInteractable);
        App.PressAndHold(play, .1f);
        App.Run(.5f);
        Assert.IsType<PopupStartGame>(Panels.TopPanel);
    }

    /// <summary>The first arrival of a day pays for a round that ended in the night, and has a daily gift.</summary>
    [Fact]
    public void TheNextPopupWaitsUntilTheRewardsOfTheLastOneHaveLanded()
    {
        AtHome.Open(12, static data =>
        {
            OfferStages.KeepQuiet(data);
            data.RewardModel.data.dailyRw = new() { dayClaimed = 1, dateClaimed = 1 };
            data.DataCollection.pastRounds.Owe(LiveOpsFeature.Race, "", RewardConfig.Coins(90));
        });
        App.RunUntil(static () => Panels.TopPanel is PopupReward { IsLocked: false }, limit: 10);
        App.PressKey(Key.Escape);
        App.RunUntil(static () => Panels.TopPanel == null);
        // The wait for an empty screen comes first, so that this one finds the second popup and
        // not the first one closing.
        App.RunUntil(static () => Panels.TopPanel != null, limit: 6);
        Assert.Equal((false, Data.PlayerData.coins), (Home.TweenFXManager.Processing, ShownCoins));
        Assert.IsType<PanelDailyReward>(Panels.TopPanel);
    }

    /// <summary>A payment that was interrupted is made good at the next start, which may be on a Monday.</summary>
    [Fact]
    public void APurchaseThatArrivedAtTheStartIsShownBeforeThePrizes()
    {
        App.Step();
        StartServices();
        GameBoostrap.InitIAP();
        // The value is discarded; the read is there for what the getter does, before the ledger
        // starts.
        _ = Data;
        GameBoostrap.StartLedger();
        IAPManager.Instance.ProcessPurchase(new(new("coins_plate", "", 1, "USD", "") { TransactionId = "t1" }));
        AtHome.Open(12, static data =>
        {
            OfferStages.KeepQuiet(data);
            data.DataCollection.pastRounds.Owe(LiveOpsFeature.Race, "", RewardConfig.Coins(90));
        });
        // The order of the amounts is the point: the purchase gives 500 coins, the race that is
        // owed gives 90, and the purchase must come first.
        foreach (var amount in new[] { "x500", "x90" })
        {
            App.RunUntil(static () => Panels.TopPanel is PopupReward { IsLocked: false }, limit: 10);
            Assert.Equal(amount, Assert.Single(Panels.TopPanel!.Owner.GetAllInChildren<RewardView>()).TxtValue.Text);
            App.PressKey(Key.Escape);
            App.Run(.1f);
        }
    }

    /// <summary>The remote values may arrive while the coins fly, or while a full chest is on its way, and start an offer.</summary>
    [Theory]
    [InlineData(.3f), InlineData(1.8f)]
    public void AnOfferThatStartsDuringTheFlightsWaitsForThem(float seconds)
    {
        Arrive(5);
        WinAndComeBack(5);
        App.RunUntil(static () => Home.HaveFlyInsBegun);
        App.Run(seconds);
        Assert.Equal((true, null), (Home.TweenFXManager.Processing, Panels.TopPanel));
        OfferStages.PutOnSale(IDs.Offer.offer_Booster);
        App.RunUntil(static () =>
        {
            // A chest that fills on the way is closed here, or it would stay on top and the offer
            // could not appear within the limit.
            if (Panels.TopPanel is PopupRewardChest { IsLocked: false } chest) chest.Back();
            return Panels.TopPanel is PopupSpecialOffer;
        }, limit: 20);
        Assert.Equal((false, Data.PlayerData.coins), (Home.TweenFXManager.Processing, ShownCoins));
    }
}
