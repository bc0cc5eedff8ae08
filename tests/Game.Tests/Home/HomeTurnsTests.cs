/*
 * Puts popups, flying rewards, lessons and taps in each other's way and checks that they take
 * turns. The order is read from the panels that are displayed, from TweenFXManager.Processing,
 * which tells whether something still flies, and from the dark backdrop. Several tests repeat one
 * scene with a growing number of frames between two events, since a clash may show in a single
 * frame only. SeePurchase stands for goods that arrive at a bad moment: it returns as soon as
 * their popup is told to close, while their coins may still be on the way.
 */
using System.Collections;
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Stages;
using Vantle;

namespace GameTests;

/// <summary>What wants to open by itself while something else is on its way.</summary>
public sealed class HomeTurnsTests : HomeSession
{
    private static IEnumerable<string> OpenPopups =>
        from panel in Panels.Panels where panel.Displayed select panel.GetType().Name;

    private static bool IsDark => Panels.Owner.Find("BtnBackBackground")!.ActiveSelf;

    /// <summary>Remote values may arrive at any time, and each time the season is looked at again.</summary>
    [Fact]
    public void TheEndOfASeasonIsToldOnceHoweverOftenItIsNoticed()
    {
        Arrive(BattlePassStages.Level, static data => BattlePassStages.Reach(data, 5));
        // Clears away what the arrival has opened, so that the count below starts from an empty
        // screen.
        Panels.PopAllPanels();
        App.Run(2);
        var shown = 0;
        Panels.onAnyPanelShow += panel => shown += panel is PopupBattlePassEnd ? 1 : 0;
        Data.AddCoins(50, "", "");
        // Coins are in the air when the season ends, so its popup cannot open at once and the news
        // keeps coming while it waits.
        Home.TweenFXManager.TweenCoin();
        Data.DataCollection.battlePass.EndBattlePassNow();
        for (var frame = 0; frame < 600; frame++)
        {
            if (frame % 5 == 0) EventDispatcher.Raise(new BattlePassUpdatedEvent());
            // Escape comes in frames 99, 199 and so on up to 599, the event in every fifth.
            // Closing the popup gives a repeated one room to open, which would raise the count
            // above 1.
            if (frame % 100 == 99) App.PressKey(Key.Escape);
            else App.Step();
        }
        Assert.Equal(1, shown);
    }

    [Fact]
    public void RewardsThatAreTakenOnAnotherPageLandBeforeTheNextPopupComes()
    {
        Arrive(12, OfferStages.KeepQuiet);
        // The rewards are taken in the shop, away from the main page.
        Home.SetPage(SnapScrollPage.Tab.Shop);
        App.Run(1);
        Panels.ShowPopupReward(Data.RewardModel.ClaimRewards("", "", RewardConfig.Coins(90)));
        Panels.AddPanelToQueue(PopupSetting.Build());
        // Escape is pressed only once the popup is no longer locked.
        App.RunUntil(static () => Panels.TopPanel is PopupReward { IsLocked: false });
        App.PressKey(Key.Escape);
        App.Run(1);
        // The settings are queued already, but rewards are still flying: nothing may be open, and
        // the screen must not be dark.
        Assert.Equal((true, false), (Home.TweenFXManager.Processing, IsDark));
        App.RunUntil(static () => Panels.TopPanel is PopupSetting);
        // When the settings open, the counter has caught up with the balance.
        Assert.Equal((false, Coins), (Home.TweenFXManager.Processing, ShownCoins));
    }

    /// <summary>The screen stays dark from one popup to the next, but not while a lesson lets none open.</summary>
    [Fact]
    public void APopupThatALessonKeepsWaitingLeavesNoDarkness()
    {
        Arrive(12, OfferStages.KeepQuiet);
        Panels.ShowPanelStartGame();
        Panels.AddPanelToQueue(PopupSetting.Build());
        var lesson = new LongLesson();
        // The lesson starts while the first popup is open, so it is in force when Escape makes
        // room for the queued one.
        TutorialsManager.Instance!.TriggerTutorial(lesson, 0);
        App.Run(1);
        App.PressKey(Key.Escape);
        App.Run(1);
        Assert.Equal((null, false), (Panels.TopPanel, IsDark));
        lesson.Stopped = true;
        App.Run(1);
        Assert.Equal([nameof(PopupSetting)], OpenPopups);
    }

    [Fact]
    public void AnOfferThatStartsRightAfterATapOnPlayWaitsForItsPopup()
    {
        // Tries each gap from 0 to 14 frames between the tap and the offer, with home started anew
        // every time. Whether the offer comes before or after the start popup opens, it has to
        // wait until that is closed.
        for (var frames = 0; frames < 15; frames++)
        {
            KillAndRestart();
            App.Step();
            Arrive(12);
            App.Tap("Play");
            for (var i = 0; i < frames; i++) App.Step();
            OfferStages.PutOnSale(IDs.Offer.offer_Booster);
            App.Run(1);
            Assert.Equal([nameof(PopupStartGame)], OpenPopups);
            App.PressKey(Key.Escape);
            App.Run(1);
            Assert.Equal([nameof(PopupSpecialOffer)], OpenPopups);
        }
    }

    /// <summary>The button springs back first, and only then leads on.</summary>
    [Theory]
    [InlineData("Settings"), InlineData("tab-shop")]
    public void NothingElseAnswersBetweenATapOnPlayAndItsPopup(string next)
    {
        Arrive(12, OfferStages.KeepQuiet);
        // Has no upper bound because the game sets it: the loop ends at the first gap after which
        // the popup is already open. Each shorter gap has then been tried once.
        for (var frames = 0; ; frames++)
        {
            App.Tap("Play");
            for (var i = 0; i < frames; i++) App.Step();
            if (Panels.TopPanel != null) break;
            App.Tap(next, allowOthers: true);
            App.Run(.6f);
            // The second tap has neither turned the page nor opened anything over or under the
            // start popup.
            Assert.Equal((nameof(PopupStartGame), SnapScrollPage.Tab.Main), (string.Join(" on ", OpenPopups), Home.CurrentPage));
            App.PressKey(Key.Escape);
            App.Run(.6f);
        }
    }

    /// <summary>The player reaches for the settings while the goods still fly.</summary>
    [Fact]
    public void NothingElseAnswersBetweenAPurchaseThatCameAfterATapOnPlayAndTheStartOfTheLevel()
    {
        Arrive(12, OfferStages.KeepQuiet);
        for (var frames = 0; ; frames++)
        {
            App.Tap("Play");
            SeePurchase();
            for (var i = 0; i < frames; i++) App.Step();
            // As above, the gap grows until the start popup is open before the player can reach
            // for the settings.
            if (Panels.TopPanel != null) break;
            App.Tap("Settings", allowOthers: true);
            App.Run(2);
            Assert.Equal([nameof(PopupStartGame)], OpenPopups);
            App.PressKey(Key.Escape);
            App.Run(.6f);
        }
    }

    [Fact]
    public void ARaceOpensOnceThePurchaseThatCameDuringItsSearchHasLanded()
    {
        // The purchase comes 0, 10, 20 and so on up to 90 frames after the search was opened.
        for (var frames = 0; frames < 100; frames += 10)
        {
            KillAndRestart();
            App.Step();
            Contests.GoOnline();
            Data.PlayerData.userName = "Pepper";
            Arrive(34, OfferStages.KeepQuiet);
            Panels.ShowRaceSearchComponent(queue: false);
            for (var i = 0; i < frames; i++) App.Step();
            SeePurchase();
            App.RunUntil(static () => Panels.TopPanel is PanelRace);
            Assert.False(Home.TweenFXManager.Processing);
        }
    }

    /// <summary>Goods that are seen on another page first turn to the main one, where the counters are.</summary>
    [Theory]
    [InlineData(SnapScrollPage.Tab.Main), InlineData(SnapScrollPage.Tab.Shop)]
    public void TheSeasonsRewardsOpenOnceAPurchaseHasLandedOnWhateverPageItCame(SnapScrollPage.Tab page)
    {
        Arrive(BattlePassStages.Level, static data => BattlePassStages.Reach(data, 5));
        var pass = Data.DataCollection.battlePass;
        pass.EndBattlePassNow();
        for (var frames = 0; frames < 40; frames += 2)
        {
            Home.SetPage(page);
            App.Run(1);
            // The previous round has claimed the rewards of the season. Forgetting all claims but
            // that of the first rung gives the next round something to hand out again.
            pass.data.claimedFreeLevels.RemoveAll(static rung => rung > 1);
            EventDispatcher.Raise(new BattlePassUpdatedEvent());
            // Waits until the popup has finished its transition, so that the purchase is seen on
            // top of it and the Close below meets it at rest.
            App.RunUntil(static () => Panels.TopPanel is PopupBattlePassEnd { Transiting: false });
            SeePurchase();
            for (var i = 0; i < frames; i++) App.Step();
            Panels.TopPanel!.Close();
            App.RunUntil(static () => Panels.TopPanel is RewardPopupBase { IsLocked: false });
            Assert.False(Home.TweenFXManager.Processing, $"It opened under flying coins, {frames} frames after the purchase was seen");
            App.PressKey(Key.Escape);
            // Lets the coins of this round land, or they would still fly in the next and blur its
            // gap.
            Settle();
        }
    }

    /// <summary>
    /// Shows a reward of 90 coins and closes it as soon as it can be closed. It does not wait for
    /// the coins, because callers need the time in which they fly.
    /// </summary>
    private void SeePurchase()
    {
        Panels.ShowPopupReward(Data.RewardModel.ClaimRewards("", "", RewardConfig.Coins(90)));
        App.RunUntil(static () => Panels.TopPanel is PopupReward { IsLocked: false });
        App.PressKey(Key.Escape);
    }

    [Fact]
    public void SomethingThatNeverArrivesIsReportedByItsCondition()
    {
        // The report carries the condition as it is written in the code, so this text has to match
        // the lambda given to KeepFor below, letter for letter.
        ExpectError("() => isOnItsWay");
        Arrive(12, OfferStages.KeepQuiet);
        var isOnItsWay = true;
        Panels.Turns.KeepFor(() => isOnItsWay);
        Panels.Turns.Show(PopupSetting.Build());
        App.Run(20);
        // Twenty seconds are enough for the report, but the report does not give up the turn: the
        // popup opens only when the condition turns false.
        Assert.Empty(OpenPopups);
        isOnItsWay = false;
        App.Run(1);
        Assert.Equal([nameof(PopupSetting)], OpenPopups);
    }

    /// <summary>
    /// A lesson that may begin at any time and lasts until the test sets Stopped, so that the test
    /// decides how long popups are held back.
    /// </summary>
    private sealed class LongLesson() : ChainTutorial(TutorialId.TutBattlePass)
    {
        public override bool ValidateCondition() => true;
        public override IEnumerator IEProcess() { yield return Pause.Until(() => Stopped); }
    }
}
