/*
 * Claims the daily and hourly gifts from the home screen and checks that each is given once,
 * whatever interrupts it. A test arrives at a level, taps a side button, takes the gift and
 * compares the saved data with the coins on screen. Kills right after a claim show what had been
 * saved by then, and jumps of the clock show when the next gift opens. CloseReward must follow a
 * claim before home can be tapped again.
 */
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Manager;

namespace GameTests;

public sealed class GiftTests : HomeSession
{
    private static RewardData Saved => Data.RewardModel.data;
    private static FeatureFace FaceOf(LiveOpsFeature feature) => Home.PageMain.GetSideMenuButton<GiftButton>(feature)!.Face;

    private void CloseReward()
    {
        // Five seconds let the chest play out before Escape. Then the counter must have caught up
        // with the saved coins.
        App.Run(5);
        App.PressKey(Key.Escape);
        Settle();
        Assert.Null(Panels.TopPanel);
        Assert.Equal(Data.PlayerData.coins, ShownCoins);
    }

    [Fact]
    public void TheFirstDailyGiftIsTaughtAndTheNextSevenComeByThemselvesOnceEachThoughTheGameIsKilledAtEveryClaim()
    {
        Arrive(5);
        var coins = Data.PlayerData.coins;
        TapAndWait("DailyRewardButton");
        Assert.True(TutorialManager.Instance.IsBusy);
        var card = App.Find("Day 1").Get<DailyRewardView>()!;
        App.Tap(card);
        // A second press on the card just tapped; the check for 40 coins below shows that it gives
        // nothing more.
        card.BtnClaim_Pressed();
        Assert.IsType<PopupRewardChest>(Panels.TopPanel);
        CloseReward();
        Assert.Equal((1, coins + 40), (Saved.dailyRw.days, ShownCoins));
        Assert.False(FaceOf(LiveOpsFeature.DailyRewards).IsReady);

        for (var day = 2; day <= 8; day++)
        {
            KillAndRestart(Day);
            Stages.AtHome.Open(5);
            App.RunUntil(static () => Panels.TopPanel is PanelDailyReward { Transiting: false }, limit: 5);
            App.Run(.6f);
            // The cards are numbered 1 to 7, so day 7 is card 7 and day 8 is card 1 again.
            var today = App.Find($"Day {(day - 1) % 7 + 1}").Get<DailyRewardView>()!;
            App.Tap(today);
            Assert.Equal($"{today.Wrapping ?? "gift-coral"}-lid", App.Find("Chest/Lid").Get<Image>()!.Sprite!.Name);
            // Killed while the chest is still up, so the claim must have been saved at the tap.
            KillAndRestart();
            Assert.Equal((day, false), (Saved.dailyRw.days, Data.RewardModel.HasDailyReward()));
        }
        // Day 1 gave the first 40 coins, the later days the rest, 340 in all. The eighth gift
        // belongs to the second group.
        Assert.Equal((2, coins + 40 + 40 + 60 + 160 + 40), (Saved.dailyRw.group, Data.PlayerData.coins));
    }

    [Fact]
    public void AClockSetBackAndForthOpensNoDayTwice()
    {
        Arrive(5, static data => data.RewardModel.ClaimDailyReward(data.RewardModel.GetDailyRewards().Today!));
        Data.SaveNow();
        // The steps add up: the clock stands at -2, 0, 0.6 and 1 days from the claim. Back on the
        // day of the claim, the gift stays shut.
        foreach (var (days, isOpen) in new[] { (-2, true), (2, false), (.6, false), (.4, true) })
        {
            KillAndRestart(days * Day);
            Assert.Equal(isOpen, Data.RewardModel.HasDailyReward());
            Data.SaveNow();
        }
    }

    [Fact]
    public void MidnightOpensTheNextDayInAPanelThatIsOpen()
    {
        Arrive(5, static data => data.RewardModel.ClaimDailyReward(data.RewardModel.GetDailyRewards().Today!));
        TapAndWait("DailyRewardButton");
        TapAndWait("Day 2");
        // Tapping tomorrow's card has claimed nothing.
        Assert.Equal(1, Saved.dailyRw.days);

        // The panel stays open over midnight and must notice the new day by itself, without being
        // opened again.
        App.Skip(Data.DataCollection.session.secondsTillNextDay);
        App.Run(2);
        Assert.True(FaceOf(LiveOpsFeature.DailyRewards).IsReady);
        TapAndWait("Day 2");
        Assert.Equal(2, Saved.dailyRw.days);
    }

    [Fact]
    public void TheHourlyGiftIsTaughtOnceGivenOnceAndComesBack()
    {
        Arrive(14);
        var coins = Data.PlayerData.coins;
        TapAndWait("OnlineRewardButton", 2);
        App.Tap(WorldPoint.ToScreen(App.Find("Video gift 1/Watch").Transform)); // the lesson is about the free one only
        App.Run(1);
        var popup = Assert.IsType<PopupOnlineRewards>(Panels.TopPanel);
        var (hand, button) = (WorldPoint.ScreenArea(App.Find("Lesson/Above/Hand").Rect), WorldPoint.ScreenArea(App.Find("Free").Rect));
        Assert.InRange(hand.Center.Y, button.Min.Y, button.Center.Y); // the gift's words stand above the button
        App.Tap("Free");
        // Collects the free gift once more after the tap, yet only 40 coins may arrive.
        popup.CollectReward(0);
        CloseReward();
        Assert.Equal(coins + 40, ShownCoins);
        Assert.False(FaceOf(LiveOpsFeature.OnlineRewards).IsReady);

        TapAndWait("OnlineRewardButton");
        Assert.False(TutorialManager.Instance.IsBusy);
        // Find throws for what isn't there, so the free button is gone while its countdown runs.
        Assert.Throws<InvalidOperationException>(() => App.Find("Free"));
        // Cuts the wait to one second instead of letting an hour pass.
        Saved.onlineRw.CountdownFree = 1;
        App.Run(1.5f);
        App.Tap("Free");
        KillAndRestart();
        // Two gifts of 40 make 80, and the second claim has put the countdown back to 3600 before
        // the kill.
        Assert.Equal((coins + 80, 3600), (Data.PlayerData.coins, Saved.onlineRw.CountdownFree));
    }

    [Theory]
    [InlineData("DailyRewardButton"), InlineData("OnlineRewardButton")]
    public void ALessonGoesWithItsPopupAtEscapeAndComesAgainWithIt(string button)
    {
        Arrive(14);
        TapAndWait(button);
        App.PressKey(Key.Escape);
        App.Run(1);
        Assert.Equal((null, false), (Panels.TopPanel, TutorialManager.Instance.IsBusy));

        TapAndWait(button);
        // Escape doesn't count as finishing the lesson, so it starts again with the popup.
        Assert.NotNull(TutorialManager.Instance.ActiveTutorialHandler);
    }

    [Theory]
    [InlineData(1, 0), InlineData(40, 1)]
    public void OnlyAVideoWatchedToItsEndMovesTheChainOn(float watched, int claimed)
    {
        StartServices();
        // With the lesson marked as done, it can't hold back the taps on the video gifts.
        Arrive(14, static data => data.SetUpHasCompletedTutorial(LiveOpsFeature.OnlineRewards));
        App.Run(2); // the first video loads
        var coins = Data.PlayerData.coins;
        TapAndWait("OnlineRewardButton");
        TapAndWait("Video gift 2/Locked");
        App.Tap("Video gift 1/Watch");
        WatchVideo(watched);
        Assert.Equal(claimed == 0, Panels.TopPanel is PopupOnlineRewards);
        // After one second of video, index and coins stay as they were; watched to its end, it
        // moves the index to 1 and pays 60. The tap on the locked second gift adds nothing in
        // either case.
        Assert.Equal((claimed, coins + 60 * claimed), (Saved.onlineRw.lastRwIdx, Data.PlayerData.coins));
    }
}
