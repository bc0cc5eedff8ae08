/*
 * Checks the weekly item collection from won items to paid milestones, on the main page's bar, in
 * the reward popup and in the saved data. Tests prepare a milestone and an item count, let home
 * arrive, and then follow the items and rewards as they are presented. The model pays as soon as
 * home opens while the popup only shows it, so many checks compare saved amounts with displayed
 * ones.
 */
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Stages;
using Vantle;

namespace GameTests;

public sealed class CollectionTests : HomeSession
{
    private static CollectionItemProgressBar Bar => Home.PageMain.CollectionItemBar;
    private static CollectionQuestData Week => Data.QuestsModel.data.collection;

    /// <summary>
    /// Sets what home is told about the last level as well as the points themselves, because the
    /// bar needs the number won to show its old value first and let the rest fly in.
    /// </summary>
    private static void Win(int items)
    {
        DataManager.Transitioned.HasWonLastLevel = true;
        DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel = items;
        Data.AddCollectionPoints(items);
    }

    /// <summary>Closes each reward that the arrival presents, and counts them.</summary>
    private int TakeRewards()
    {
        var popup = Home.TweenFXManager.m_popupTweenReward;
        for (var count = 0; ; count++)
        {
            // Either home becomes ready, which means that no reward is left, or the popup opens
            // once more.
            App.RunUntil(() => Home.IsReady || popup.Owner.ActiveSelf, limit: 10);
            if (Home.IsReady) return count;
            // Fails at an eleventh reward instead of looping on.
            Assert.InRange(count, 0, 9);
            popup.BtnClose_Pressed();
            // Waits until the popup is gone, or the next round would count the same reward twice.
            App.RunUntil(() => !popup.Owner.ActiveSelf, limit: 10);
        }
    }

    [Theory]
    [InlineData(3, 4, 0, 7, 0), InlineData(8, 5, 1, 3, 40), InlineData(8, 40, 3, 3, 80)]
    [InlineData(12, 0, 1, 2, 40), InlineData(12, 2, 1, 4, 40)] // filled by a level before the last one
    public void WonItemsFlyInAndEveryFullMilestonePaysOnce(int before, int won, int rewards, int left, int coins)
    {
        // The first milestone costs 10 items, so 8 + 5 pays once and leaves 3. With 8 + 40 = 48,
        // three milestones take 45 together, which leaves 3 again and moves the week to milestone
        // 4.
        Arrive(19, CollectionStages.Gathered(1, 0));
        var start = Data.PlayerData.coins;
        ComeBackAfter(() =>
        {
            Week.itemCount = before;
            Win(won);
        });
        App.Run(.2f);
        // The items are still in flight, so the bar must not yet show the new count.
        Assert.Equal(before, Bar.CurrentValue);

        Assert.Equal(rewards, TakeRewards());
        Assert.Equal((1 + rewards, left), (Week.milestone, Bar.CurrentValue));
        Assert.Equal((start + coins, start + coins), (Data.PlayerData.coins, ShownCoins));
    }

    /// <summary>After a win that counts in every event, also when the bar was full before it.</summary>
    [Theory]
    [InlineData(9), InlineData(12)]
    public void ARewardWaitsUntilAllPointsOfTheWinHaveLanded(int before)
    {
        HomeStages.FullMarket.Show();
        App.RunUntil(static () => Home.IsReady, limit: 10);
        ComeBackAfter(() =>
        {
            // From 9 the win itself fills the bar; at 12 it was full already, and the reward could
            // come before the new points land.
            Week.itemCount = before;
            Win(12);
            Data.AddStars(20);
            EventDispatcher.Raise(new LevelWonEvent("Normal"));
        });
        Assert.False(FliesAnythingOverTheReward());
    }

    [Fact]
    public void ARewardWaitsForCoinsThatFlyWhenTheBarIsFull()
    {
        Arrive(19, CollectionStages.Gathered(1, 0));
        // Tries 30 delays between the start of the coins and the full bar, so the reward falls due
        // at many points of their flight.
        for (var frame = 0; frame < 120; frame += 4)
        {
            Data.AddCoins(90, "", "");
            Home.TweenRewards([RewardConfig.Coins(90)]);
            for (var i = 0; i < frame; i++) App.Step();
            // Sets the week back to its first milestone with 12 items, so that each round has a
            // full bar again.
            CollectionStages.Gathered(1, 12)(Data);
            Bar.RefreshNow();
            Assert.False(FliesAnythingOverTheReward(), $"{frame} frames after coins have set off");
            Home.TweenFXManager.m_popupTweenReward.BtnClose_Pressed();
            // Waits for an idle queue, so nothing of this round is left when the next one starts.
            App.RunUntil(static () => Panels.Turns.IsIdle, limit: 10);
        }
    }

    /// <summary>
    /// Waits for the reward popup and then watches it for 60 frames, so a flight that sets off late
    /// is found too.
    /// </summary>
    private bool FliesAnythingOverTheReward()
    {
        App.RunUntil(static () => Home.TweenFXManager.m_popupTweenReward.Owner.ActiveSelf, limit: 10);
        for (var i = 0; i < 60; i++)
        {
            if (Scenes.FindFirst<TweenItem>() != null) return true;
            App.Step();
        }
        return false;
    }

    [Theory]
    [InlineData(4, true, "Lock"), InlineData(19, true, "Progress"), InlineData(4, false, "")]
    public void TheBarIsLockedBeforeItsLevelAndAbsentOnlyWhenSwitchedOff(int level, bool isOn, string shown)
    {
        Arrive(level, data =>
        {
            OfferStages.KeepQuiet(data);
            data.QuestsModel.CollectionRemoteConfig.enabled = isOn;
        });
        var parts = Bar.Owner.Children.Where(static part => part.ActiveInHierarchy);
        // Joins the names of the visible parts. A bar that is switched off has none in the active
        // hierarchy, which gives the empty string.
        Assert.Equal(shown, string.Join(' ', parts.Select(static part => part.Name)));
    }

    [Fact]
    public void ARewardIsGivenAtOnceAndIsOnDiskWhileItIsShown()
    {
        AtHome.Open(19, CollectionStages.Gathered(1, 10));
        App.Step(); // still under the loading cover
        Assert.Equal(2, Week.milestone);
        // The 40 coins are already booked before the popup is seen, so they are taken off to get
        // the amount before the reward.
        var coins = Data.PlayerData.coins - 40;
        App.RunUntil(static () => Home.TweenFXManager.m_popupTweenReward.Owner.ActiveSelf, limit: 5);
        // Kills the game with the popup open. After the restart the reward must be neither lost
        // nor presented a second time.
        KillAndRestart();
        AtHome.Open(19, OfferStages.KeepQuiet);
        Assert.Equal(0, TakeRewards());
        Assert.Equal((2, coins + 40), (Week.milestone, Data.PlayerData.coins));
    }

    [Fact]
    public void APrizeOfSeveralKindsIsShownAndDoubledWhole()
    {
        App.Step();
        StartServices();
        // The joined delegates run in order: the stage selects milestone 10 first, and only then
        // is that milestone's value set to 9.
        AtHome.Open(19, CollectionStages.Gathered(10, 330) + (static data => data.QuestsModel.GetCurCollectionMilestone()!.value = 9));
        var before = Boosters();
        var popup = Home.TweenFXManager.m_popupTweenReward;
        App.RunUntil(() => popup.Owner.ActiveSelf, limit: 5);
        App.Run(3);
        Assert.Equal((9, 9), (Shown(), Boosters() - before));
        App.Tap("PopupTweenReward/Video");
        // The second tap must not double the prize again: 9 becomes 18 and stays there, even after
        // a restart.
        TryTap("PopupTweenReward/Video");
        WatchVideo(6);
        Assert.Equal((18, 18), (Shown(), Boosters() - before));
        KillAndRestart();
        Assert.Equal(18, Boosters() - before);

        // Skips the one character in front of each number and adds up all views of the prize.
        int Shown() => popup.Owner.GetAllInChildren<RewardView>().Sum(static view => int.Parse(view.TxtValue.Text[1..]));
        static int Boosters() => Enum.GetValues<LiveOps.IDs.Booster>().Sum(static booster => Data.GetBoosters(booster));
    }

    [Fact]
    public void TheLastRewardTakesTheBarAwayAndMondayBringsItBackWithTheNextItem()
    {
        AtHome.Open(19, CollectionStages.Gathered(10, 330));
        Assert.Equal(1, TakeRewards());
        Assert.False(Bar.Owner.ActiveSelf);
        var item = Bar.ImgArchivedItem.Sprite;

        // Takes the local time from endTime, as the week ends by the local clock, and so lands
        // exactly on its end.
        App.Skip(Week.endTime - TimeHelper.GetNowTimestamp(utcTime: false));
        App.Run(2);
        Assert.Equal((1, 0), (Week.milestone, Bar.CurrentValue));
        Assert.NotSame(item, Bar.ImgArchivedItem.Sprite);
        App.Tap(Bar);
        App.Run(1);
        App.Tap("Collect in a level");
        Assert.IsType<PopupStartGame>(Panels.TopPanel);
    }

    [Fact]
    public void TheLadderMarksItsRowsAndComesBackAfterTheIntroduction()
    {
        Arrive(19, CollectionStages.Gathered(3, 30));
        App.Tap(Bar);
        App.Run(1);
        var rows = App.Find("Ladder").Children.Where(static row => row.Get<CollectionItemView>() != null).ToArray();
        // At milestone 3 the two before it are complete, out of ten rows.
        Assert.Equal((10, 2), (rows.Length, rows.Count(static row => row.Find("Completed")!.ActiveSelf)));
        App.Tap("PanelCollection/Content/Info");
        App.Run(1);
        Assert.IsType<PopupCollectionInfo>(Panels.TopPanel);
        App.PressKey(Key.Escape);
        App.Run(1);
        Assert.True(Panels.TopPanel is PanelCollection { Displayed: true });
    }
}
